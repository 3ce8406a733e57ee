#pragma once

#include <QColor>
#include <QFont>
#include <QObject>
#include <QtQmlIntegration>

#include "base/Event.h"

class QJSEngine;
class QQmlEngine;

#define COLOR(name, hex) \
    Q_PROPERTY(QColor name MEMBER name CONSTANT) \
public: \
    const QColor name{hex};

#define TYPE(name, family, weight, size) \
    Q_PROPERTY(QFont name MEMBER name CONSTANT) \
public: \
    const QFont name = Type(family, QFont::weight, size);

#define SIZE(name, value) \
    Q_PROPERTY(int name MEMBER name CONSTANT) \
public: \
    const int name = value;

/// All colours, fonts, distances and durations of the interface, named after their purpose. In C++, a colour
/// is selected by its name: SetColor("danger").
class Theme : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

    // Surfaces, from dark to light
    COLOR(darkest, "#051013")  // underside of buttons, tooltips
    COLOR(recessed, "#09191c") // text fields, grooves, empty slots
    COLOR(slotTop, "#0a191d")  // upper end of the gradient in slots
    COLOR(slotBottom, "#163039")
    COLOR(emptySlotBottom, "#0f2226")
    COLOR(activeSlotTop, "#1c1103")
    COLOR(activeSlotBottom, "#4e3616")
    COLOR(activeSlotBorder, "#ce7c22")
    COLOR(topBar, "#0b1c20")
    COLOR(navigation, "#0e2024")
    COLOR(panel, "#15282c")
    COLOR(raised, "#21383d")      // tiles, the selected tab
    COLOR(tabHover, "#1c3135")    // an unselected tab or entry under the pointer
    COLOR(hover, "#2b464a")       // items under the pointer, plain buttons, toasts
    COLOR(hoverBright, "#34555a") // a plain button under the pointer
    COLOR(activeFill, "#40331f")  // running activities, selected entries
    COLOR(activeUnderside, "#7c4a10")
    COLOR(line, "#3d5b5f")
    COLOR(inputBorder, "#6e8d90") // outlines of text fields
    COLOR(accent, "#fcb24a")      // the main button, marks, the progress of a task
    COLOR(accentHover, "#fdbf69")
    COLOR(dangerFill, "#b33832")
    COLOR(dangerBright, "#c63e37")
    COLOR(health, "#cd443d")
    COLOR(miss, "#2f5266")
    COLOR(missEdge, "#7fb8c9")
    COLOR(popupShade, "#b3051013") // darkens the page behind a popup
    COLOR(disabledFill, "#13252a")
    COLOR(disabledLine, "#2c4347")
    COLOR(focus, "#b9ecff")    // ring around the item with the keyboard focus
    COLOR(tutorial, "#cc8e35") // highlights in the tutorial

    // Background of the pictures of each holiday event
    COLOR(halloween, "#4a2a20")
    COLOR(christmas, "#1d4a5e")
    COLOR(valentines, "#5a2433")
    COLOR(easter, "#3c5a2c")

    // Text
    COLOR(text, "#f3eee1")
    COLOR(secondaryText, "#cbd8d4")
    COLOR(muted, "#a3bab9")
    COLOR(accentText, "#fed081")
    COLOR(info, "#72c8e9")
    COLOR(success, "#93ce70")
    COLOR(danger, "#fd8f83")
    COLOR(warning, "#efd551")
    COLOR(magic, "#c7a3f1")
    COLOR(mutedOnActive, "#e6d3ab")
    COLOR(textOnAccent, "#1e1204")
    COLOR(disabledText, "#7d9494")

    // Colours for good, bad and neutral values. C++ code uses the constants in `GraphicalAssets`.
    COLOR(negative, "#fd8f83")
    COLOR(negativeBright, "#ffb3aa")
    COLOR(positive, "#93ce70")
    COLOR(positiveBright, "#b9e6a2")
    COLOR(neutral, "#a3bab9")
    COLOR(orange, "#fcb24a")
    COLOR(dark, "#051013")

    // Grades of equipment and scrolls
    COLOR(refined, "#93d27e")
    COLOR(great, "#77cce6")
    COLOR(elite, "#95b3f5")
    COLOR(superior, "#c49cf1")
    COLOR(outstanding, "#f096ca")
    COLOR(godlike, "#f3df7e")
    COLOR(otherworldly, "#aef4ef")
    COLOR(common, "#a3bab9")
    COLOR(rare, "#c7a3f1")
    COLOR(exceptional, "#efd551")

    // Use Vollkorn for titles only, not for numbers: its digits have different heights.
    TYPE(logo, "Vollkorn", Black, 72)
    TYPE(pageTitle, "Vollkorn", Bold, 28)
    TYPE(title, "Vollkorn", Bold, 22)
    TYPE(panelTitle, "Vollkorn", Bold, 20)
    TYPE(largeBold, "Lato", Bold, 17)
    TYPE(body, "Lato", Normal, 15)
    TYPE(label, "Lato", Medium, 15)
    TYPE(bold, "Lato", Bold, 15)
    TYPE(small, "Lato", Normal, 14)
    TYPE(smallBold, "Lato", Bold, 14)
    TYPE(note, "Lato", Normal, 13)
    TYPE(noteBold, "Lato", Bold, 13)
    TYPE(amount, "Lato", Black, 13)
    TYPE(marker, "Lato", Black, 22)
    SIZE(smallestType, 13)

    SIZE(gap, 8)       // distance inside a group
    SIZE(groupGap, 16) // distance between groups
    SIZE(popupRadius, 14)
    SIZE(panelRadius, 12)
    SIZE(tileRadius, 10)
    SIZE(radius, 8)
    SIZE(innerRadius, 6)
    SIZE(touchSize, 44)      // minimum size of a touch area
    SIZE(undersideHeight, 3) // height of a button's underside

    // Durations in milliseconds
    SIZE(quickDuration, 100) // hover, popups, attacks of a fighter
    SIZE(pressDuration, 50)
    SIZE(slideDuration, 250) // toasts, navigation
    SIZE(barDuration, 500)   // health and experience bars
    SIZE(tooltipDelay, 400)

    /// Physical pixels per layout unit: the window's scale times the screen's scale.
    Q_PROPERTY(qreal pixelsPerUnit MEMBER pixelsPerUnit NOTIFY pixelsPerUnitChanged)
    /// Whether the game runs on a phone with a touch screen. Views should check this, not their own size.
    Q_PROPERTY(bool phone MEMBER phone NOTIFY phoneChanged)
    /// The height of the message bar at the bottom of the window. Nothing else is drawn there.
    Q_PROPERTY(int messageBarHeight READ MessageBarHeight NOTIFY phoneChanged)
    /// The line spacing of texts with several lines.
    Q_PROPERTY(qreal lineHeight MEMBER lineHeight NOTIFY lineHeightChanged)
    /// Whether the player's last input with a pointer came from a finger, not from a mouse.
    Q_PROPERTY(bool usesTouch READ UsesTouch NOTIFY usesTouchChanged)
    /// The time when the last tooltip closed, in milliseconds since 1970.
    Q_PROPERTY(double lastTooltipTime MEMBER lastTooltipTime NOTIFY lastTooltipTimeChanged)
    /// The visible page's `GHeaderPlace`, which contains the game's header on a phone, or null.
    Q_PROPERTY(QObject *headerPlace MEMBER headerPlace NOTIFY headerPlaceChanged)
    /// The visible page's `GGains`, which shows what the player gains, such as experience, or null.
    Q_PROPERTY(QObject *gainsParent MEMBER gainsParent NOTIFY gainsParentChanged)
    /// The item in the message bar that contains the banners (`GBanner`), or null.
    Q_PROPERTY(QObject *banners MEMBER banners NOTIFY bannersChanged)

public:
    /// Called by the QML engine. Also installs the fonts, the picture provider and the translations.
    static Theme *create(QQmlEngine *engine, QJSEngine *);

    /// Returns the theme of the item's QML engine.
    static Theme &Of(const QObject &item);
    double PixelsPerUnit() const { return pixelsPerUnit; }
    bool IsPhone() const { return phone; }
    bool UsesTouch() const { return usesTouch; }
    void SetUsesTouch(bool next);
    int MessageBarHeight() const { return phone ? touchSize : 28; }

    /// Returns the colour with this name, or the text colour if the name is empty. For an unknown name, logs
    /// an error and returns the text colour.
    static QColor Color(const QString &role);
    Q_INVOKABLE QColor color(const QString &role) const { return Color(role); }

    /// Removes the tags of the game's markup from a text.
    Q_INVOKABLE QString plainText(const QString &markup) const;

    /// Joins the texts of a control to a name for screen readers, and omits empty ones.
    Q_INVOKABLE QString accessibleName(QStringList texts) const;

Q_SIGNALS:
    void pixelsPerUnitChanged();
    void phoneChanged();
    void lineHeightChanged();
    void usesTouchChanged();
    void lastTooltipTimeChanged();
    void headerPlaceChanged();
    void gainsParentChanged();
    void bannersChanged();

private:
    Theme() = default; // private, or the QML engine would not call create()

    void FollowLanguage();

    static QFont Type(const char *family, QFont::Weight weight, int size);

    qreal pixelsPerUnit = 1;
    bool phone = false;
    qreal lineHeight = 1.15;
    bool usesTouch = false;
    double lastTooltipTime = 0;
    QObject *headerPlace = nullptr;
    QObject *gainsParent = nullptr;
    QObject *banners = nullptr;
    Subscription language;
};

#undef COLOR
#undef TYPE
#undef SIZE
