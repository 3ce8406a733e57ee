/*
 * Tracks the visible rectangle of the current target and scrolls the target into view when part of
 * it is hidden. Activate and Deactivate change the target, while UpdateArea is called repeatedly
 * from outside and signals only real changes.
 */
#include "screens/tutorial/TutorialHighlightableObject.h"

#include "ui/widgets/ScrollIntoView.h"

TutorialHighlightableObject::TutorialHighlightableObject()
    : clicks(OnClick.Subscribe([this] { OnProgressButtonClicked(); }))
{
}

void TutorialHighlightableObject::Activate(Widget &object, bool useHighlightedBackground)
{
    this->object = &object;
    this->useHighlightedBackground = useHighlightedBackground;
    // Forgetting the old area makes UpdateArea signal a change even if the new target covers the
    // same rectangle. The tint is announced by the same signal.
    highlightedArea = {};
    UpdateArea();
    scrolling.Start(ScrollToTarget());
}

void TutorialHighlightableObject::Deactivate()
{
    scrolling.Stop();
    // A stopped routine does not reach the line that resets this flag.
    isScrolling = false;
    object = nullptr;
    UpdateArea();
}

void TutorialHighlightableObject::UpdateArea()
{
    const auto visibleArea = object && object->IsDrawn() ? object->VisibleBounds() : QRectF();
    if (visibleArea == highlightedArea)
        return;
    highlightedArea = visibleArea;
    Q_EMIT highlightedAreaChanged();
    // Scrolls the target into view if a part of it is hidden, for example after the window has become
    // smaller.
    if (object && !isScrolling && visibleArea != object->Bounds())
        scrolling.Start(ScrollToTarget());
}

Routine<> TutorialHighlightableObject::ScrollToTarget()
{
    constexpr double secondsToTab = 1, secondsToCard = 0.5;
    isScrolling = true;
    co_await ScrollIntoView(object.data(), useHighlightedBackground ? secondsToTab : secondsToCard);
    isScrolling = false;
}

void TutorialHighlightableObject::OnProgressButtonClicked() const
{
    Log::Info("OnProgressButtonClicked");
    OnInteraction();
}
