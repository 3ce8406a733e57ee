#pragma once

#include <QRectF>

#include "engine/RoutineSlot.h"
#include "ui/Widget.h"

/// The place that the player has to press next. It lies over the darkened game, where the button, tile or tab
/// that it stands for can be seen: whatever else a hand may do there reaches nothing.
class TutorialHighlightableObject : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to the guide")
    Q_PROPERTY(QRectF litPlace READ HighlightedArea NOTIFY litPlaceChanged)
    Q_PROPERTY(bool tinted READ IsTinted NOTIFY litPlaceChanged)

public:
    /// The player has pressed it. Whoever follows this presses what it stands for.
    static inline Event<> OnInteraction;

    TutorialHighlightableObject();

    /// Lights that widget, and scrolls it into sight.
    void Activate(Widget &object, bool useHighlightedBackground);
    void Deactivate();
    /// Null while nothing is lit, and when it has gone.
    Widget *Object() const { return object; }

    /// Empty while nothing of it is in sight.
    QRectF HighlightedArea() const { return litPlace; }
    bool IsTinted() const { return useHighlightedBackground; }
    /// Follows what it stands for, which may scroll, grow or go.
    void Measure();

Q_SIGNALS:
    void litPlaceChanged();

private:
    Routine<> ScrollThere();
    void OnProgressButtonClicked() const;

    QPointer<Widget> object;
    QRectF litPlace;
    bool useHighlightedBackground = false;
    bool scrolls = false;
    RoutineSlot scrolling;
    Subscription clicks;
};
