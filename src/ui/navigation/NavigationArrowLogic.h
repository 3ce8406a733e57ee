#pragma once

#include "base/Subscriptions.h"
#include "ui/widgets/ScrollRect.h"

/// Two arrow buttons that scroll a list while they are held down.
class NavigationArrowLogic
{
public:
    /// Scrolling speed: 1 scrolls from one end of the list to the other in a second.
    double Speed = 1;

    NavigationArrowLogic(ScrollRect &scrollRect, Widget &up, Widget &down);

    // Scroll as if the arrow was held down for this time. Currently unused.
    void OnUpButtonPressed(double seconds) { Move(-seconds); }
    void OnDownButtonPressed(double seconds) { Move(seconds); }

private:
    void Subscribe(Widget &arrow, double direction);
    void Move(double seconds);

    ScrollRect &scrollRect;
    Subscription frames;
    Subscriptions presses;
};
