#pragma once

#include <QRectF>

#include "engine/SingleRoutine.h"
#include "ui/Widget.h"

/// The highlight over the widget that the player has to click next in the tutorial. Receives the clicks in
/// place of that widget, and prevents the player from scrolling or dragging it.
class TutorialHighlightableObject : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to the guide")
    Q_PROPERTY(QRectF highlightedArea READ HighlightedArea NOTIFY highlightedAreaChanged)
    Q_PROPERTY(bool tinted READ IsTinted NOTIFY highlightedAreaChanged)

public:
    /// Raised when the player clicks the highlighted area. The subscriber then clicks the target.
    static inline Event<> OnInteraction;

    TutorialHighlightableObject();

    /// Highlights the target `object` and scrolls it into view.
    void Activate(Widget &object, bool useHighlightedBackground);
    void Deactivate();
    /// Returns `nullptr` if nothing is highlighted or the target has been destroyed.
    Widget *HighlightedWidget() const { return object; }

    /// The visible part of the target, or an empty rectangle.
    QRectF HighlightedArea() const { return highlightedArea; }
    bool IsTinted() const { return useHighlightedBackground; }
    /// Updates the area, because the target may have moved, changed its size, or disappeared.
    void UpdateArea();

Q_SIGNALS:
    void highlightedAreaChanged();

private:
    Routine<> ScrollToTarget();
    void OnProgressButtonClicked() const;

    QPointer<Widget> object;
    QRectF highlightedArea;
    bool useHighlightedBackground = false;
    bool isScrolling = false;
    SingleRoutine scrolling;
    Subscription clicks;
};
