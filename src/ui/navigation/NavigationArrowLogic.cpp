#include "ui/navigation/NavigationArrowLogic.h"

#include "engine/Clock.h"

NavigationArrowLogic::NavigationArrowLogic(ScrollRect &scrollRect, Widget &up, Widget &down)
    : scrollRect(scrollRect)
{
    Subscribe(up, -1);
    Subscribe(down, 1);
}

void NavigationArrowLogic::Subscribe(Widget &arrow, double direction)
{
    presses.Subscribe(arrow.OnPress, [this, direction](bool held) {
        frames = held ? Clock::OnFrame.Subscribe([=, this](double seconds) { Move(seconds * direction); })
                      : Subscription();
    });
}

void NavigationArrowLogic::Move(double seconds)
{
    const auto end = scrollRect.End();
    const double y = scrollRect.Position().y() + Speed * seconds * end.y();
    scrollRect.SetPosition({scrollRect.Position().x(), std::clamp(y, 0.0, end.y())});
}
