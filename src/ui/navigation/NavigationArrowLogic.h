#pragma once

#include "base/Subscriptions.h"
#include "ui/widgets/ScrollRect.h"

/// The arrows at both ends of a scrolled list, which move it for as long as they are held.
class NavigationArrowLogic
{
public:
    /// Lengths of the whole way per second.
    double Speed = 1;

    NavigationArrowLogic(ScrollRect &scrollRect, Widget &up, Widget &down);

    // Without a caller in the game. Once in each frame, with its length.
    void OnUpButtonPressed(double seconds) { Move(-seconds); }
    void OnDownButtonPressed(double seconds) { Move(seconds); }

private:
    void Subscribe(Widget &arrow, double direction);
    void Move(double seconds);

    ScrollRect &scrollRect;
    Subscription frames;
    Subscriptions presses;
};
