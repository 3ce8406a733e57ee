#include "ui/motion/TweeningGlobals.h"

#include "engine/Clock.h"

namespace
{
/// Moves the widget back when the routine ends, also if it ends early because the screen was hidden.
template<class MoveBack>
struct MoveBackOnExit {
    QPointer<Widget> widget;
    MoveBack moveBack;
    ~MoveBackOnExit()
    {
        if (widget)
            moveBack(*widget);
    }
};
template<class MoveBack>
MoveBackOnExit(Widget *, MoveBack) -> MoveBackOnExit<MoveBack>;
} // namespace

Routine<> TweeningGlobals::ScaleUpAndDown(Widget &widget, double time, double scale)
{
    const MoveBackOnExit moveBack{&widget, [time](Widget &widget) { widget.SetScale(1, time); }};
    widget.SetScale(scale, time);
    co_await Clock::Seconds(time);
}

Routine<> TweeningGlobals::MoveThereAndBack(Widget &widget, double time, QPointF offset)
{
    const MoveBackOnExit moveBack{&widget, [time](Widget &widget) { widget.SetOffset({}, time); }};
    widget.SetOffset(offset, time);
    co_await Clock::Seconds(time);
}

Routine<> TweeningGlobals::Shake(Widget &widget, double time, double strength, int vibrato)
{
    for (int swing = vibrato; swing > 0; --swing)
        co_await MoveThereAndBack(widget, time / vibrato,
                                  {(swing % 2 ? -strength : strength) * swing / vibrato, 0});
}
