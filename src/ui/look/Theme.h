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

/// Every colour, type style, space and duration of the game, by what it is for. C++ names colours by
/// their role as well: SetColor("danger").
class Theme : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

    // surfaces, from the darkest up
    COLOR(deep, "#051013")    // undersides, tooltips
    COLOR(well, "#09191c")    // fields, grooves, empty slots
    COLOR(wellTop, "#0a191d") // a well with something in it is lit from below
    COLOR(wellFoot, "#163039")
    COLOR(emptyFoot, "#0f2226")
    COLOR(litWell, "#1c1103")
    COLOR(litWellFoot, "#4e3616")
    COLOR(litWellEdge, "#ce7c22")
    COLOR(bar, "#0b1c20")
    COLOR(nav, "#0e2024")
    COLOR(panel, "#15282c")
    COLOR(raised, "#21383d")      // tiles, the selected tab
    COLOR(tabHover, "#1c3135")    // an unselected tab or entry under the pointer
    COLOR(hover, "#2b464a")       // hovered things, plain buttons, toasts
    COLOR(hoverBright, "#34555a") // a plain button under the pointer
    COLOR(lit, "#40331f")         // what runs or is selected
    COLOR(litLip, "#7c4a10")
    COLOR(line, "#3d5b5f")
    COLOR(control, "#6e8d90") // outlines of inputs
    COLOR(lamp, "#fcb24a")    // the main button, marks, a task's progress
    COLOR(lampBright, "#fdbf69")
    COLOR(dangerFill, "#b33832")
    COLOR(dangerBright, "#c63e37")
    COLOR(health, "#cd443d")
    COLOR(miss, "#2f5266")
    COLOR(missEdge, "#7fb8c9")
    COLOR(shade, "#b3051013") // over the page behind a popup
    COLOR(offFill, "#13252a")
    COLOR(offLine, "#2c4347")
    COLOR(focus, "#b9ecff") // ring of what the keyboard is on
    COLOR(guide, "#cc8e35") // edge and tint of what the tutorial points at

    // what lies behind the pictures of each holiday event
    COLOR(halloween, "#4a2a20")
    COLOR(christmas, "#1d4a5e")
    COLOR(valentines, "#5a2433")
    COLOR(easter, "#3c5a2c")

    // texts
    COLOR(text, "#f3eee1")
    COLOR(soft, "#cbd8d4")
    COLOR(muted, "#a3bab9")
    COLOR(lampLight, "#fed081")
    COLOR(info, "#72c8e9")
    COLOR(success, "#93ce70")
    COLOR(danger, "#fd8f83")
    COLOR(warning, "#efd551")
    COLOR(magic, "#c7a3f1")
    COLOR(litMuted, "#e6d3ab")
    COLOR(lampInk, "#1e1204")
    COLOR(off, "#7d9494")

    // the colours that the game's rules name
    COLOR(negative, "#fd8f83")
    COLOR(negativeBright, "#ffb3aa")
    COLOR(positive, "#93ce70")
    COLOR(positiveBright, "#b9e6a2")
    COLOR(neutral, "#a3bab9")
    COLOR(orange, "#fcb24a")
    COLOR(dark, "#051013")

    // grades of gear and of scrolls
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

    // Vollkorn's digits are old-style: titles only, never values
    TYPE(logo, "Vollkorn", Black, 72)
    TYPE(pageTitle, "Vollkorn", Bold, 28)
    TYPE(title, "Vollkorn", Bold, 22)
    TYPE(panelTitle, "Vollkorn", Bold, 20)
    TYPE(strong, "Lato", Bold, 17)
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

    SIZE(gap, 8)       // inside a group
    SIZE(groupGap, 16) // between groups
    SIZE(popupRadius, 14)
    SIZE(panelRadius, 12)
    SIZE(tileRadius, 10)
    SIZE(radius, 8)
    SIZE(innerRadius, 6)
    SIZE(finger, 44) // the least that a finger can hit
    SIZE(depth, 3)   // underside of a plank

    // milliseconds
    SIZE(quick, 100) // hover, popups, the lunge of a fighter
    SIZE(press, 50)
    SIZE(slide, 250) // toasts, navigation
    SIZE(fill, 500)  // bars of health and experience
    SIZE(tooltipDelay, 400)

    /// Real pixels per unit: the window's scale times the screen's.
    Q_PROPERTY(qreal pixels MEMBER pixels NOTIFY pixelsChanged)
    /// The game is played on a phone, with fingers. A view asks this, never its own height.
    Q_PROPERTY(bool phone MEMBER phone NOTIFY phoneChanged)
    /// How high the line of messages is, at the window's foot. Nothing else is drawn there.
    Q_PROPERTY(int messages READ Messages NOTIFY phoneChanged)
    /// Between the lines of a paragraph.
    Q_PROPERTY(qreal lineHeight MEMBER lineHeight NOTIFY lineHeightChanged)
    /// When the last tooltip went, in milliseconds since 1970.
    Q_PROPERTY(double lastHint MEMBER lastHint NOTIFY lastHintChanged)
    /// The `GHeaderPlace` in sight, or null.
    Q_PROPERTY(QObject *headerPlace MEMBER headerPlace NOTIFY headerPlaceChanged)
    /// The `GGains` in sight, or null.
    Q_PROPERTY(QObject *gains MEMBER gains NOTIFY gainsChanged)
    /// Where the line of messages has room for each `GBanner`, or null.
    Q_PROPERTY(QObject *banners MEMBER banners NOTIFY bannersChanged)

public:
    /// Called by the view engine. Also gives the engine the fonts, the pictures and the texts.
    static Theme *create(QQmlEngine *engine, QJSEngine *);

    /// The one of the item's view engine.
    static const Theme &Of(const QObject &item);
    double Pixels() const { return pixels; }
    int Messages() const { return phone ? finger : 28; }

    /// The colour of a role such as "danger"; text for none, and with an error for one that does not exist.
    static QColor Color(const QString &role);
    Q_INVOKABLE QColor color(const QString &role) const { return Color(role); }

    /// The game's own markup without its tags. See Markup.
    Q_INVOKABLE QString plain(const QString &marked) const;

    /// A name for screen readers from the texts of a control, without the empty ones.
    Q_INVOKABLE QString spoken(QStringList parts) const;

Q_SIGNALS:
    void pixelsChanged();
    void phoneChanged();
    void lineHeightChanged();
    void lastHintChanged();
    void headerPlaceChanged();
    void gainsChanged();
    void bannersChanged();

private:
    Theme() = default; // private, or the view engine would not call create

    void FollowLanguage();

    static QFont Type(const char *family, QFont::Weight weight, int size);

    qreal pixels = 1;
    bool phone = false;
    qreal lineHeight = 1.15;
    double lastHint = 0;
    QObject *headerPlace = nullptr;
    QObject *gains = nullptr;
    QObject *banners = nullptr;
    Subscription language;
};

#undef COLOR
#undef TYPE
#undef SIZE
