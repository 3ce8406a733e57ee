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
    litPlace = {};
    Measure();
    scrolling.Start(ScrollThere());
}

void TutorialHighlightableObject::Deactivate()
{
    scrolling.Stop();
    scrolls = false;
    object = nullptr;
    Measure();
}

void TutorialHighlightableObject::Measure()
{
    const auto place = object && object->IsDrawn() ? object->VisibleBounds() : QRectF();
    if (place == litPlace)
        return;
    litPlace = place;
    Q_EMIT litPlaceChanged();
    // Part of the target may be hidden, for example after the window has become smaller.
    if (object && !scrolls && place != object->Bounds())
        scrolling.Start(ScrollThere());
}

Routine<> TutorialHighlightableObject::ScrollThere()
{
    constexpr double secondsToTab = 1, secondsToCard = 0.5;
    scrolls = true;
    co_await ScrollIntoView(object.data(), useHighlightedBackground ? secondsToTab : secondsToCard);
    scrolls = false;
}

void TutorialHighlightableObject::OnProgressButtonClicked() const
{
    Log::Info("OnProgressButtonClicked");
    OnInteraction();
}
