/*
 * Builds scroll routines and hands them to the `ScrollRect`, whose `Start` replaces the movement
 * that is running. Each routine waits for the end of the frame before it works out its
 * destination. `Move` takes a function for the destination, so that the child and the scroll
 * position are read after the wait and not when the caller asks.
 */
#include "ui/widgets/ScrollRectExtensions.h"

#include "engine/Clock.h"

namespace
{
using TargetFunction = std::function<std::optional<QPointF>()>;

/// Scrolls to the position that `target` returns at the end of the frame, or not at all for `std::nullopt`.
Routine<> Move(ScrollRect &scroller, TargetFunction target, double duration)
{
    co_await Clock::EndOfFrame();
    // Called once: the destination stays fixed, even if the child moves during the animation.
    const auto end = target();
    if (!end)
        co_return;
    const auto start = scroller.Position();
    const double startTime = Clock::Now();
    for (double elapsed = 0; elapsed < duration; elapsed = Clock::Now() - startTime) {
        // Depends on the time and not on the number of frames: from 0 to 200 with a duration of
        // 0.4 seconds, the position after 0.1 seconds is 50.
        scroller.SetPosition(start + (*end - start) * (elapsed / duration));
        co_await Clock::EndOfFrame();
    }
}

Routine<> Snap(ScrollRect &scroller, QPointer<const Widget> child)
{
    co_await Clock::EndOfFrame();
    // The child can be destroyed during the wait.
    if (!child)
        co_return;
    const auto position = scroller.PositionInContent(*child);
    const auto current = scroller.Position();
    // An axis that does not scroll keeps its current value.
    scroller.SetPosition({scroller.ScrollsHorizontally ? position.x() : current.x(),
                          scroller.ScrollsVertically ? position.y() : current.y()});
}

/// Returns a function that converts the current position of `child` with `toScrollPosition`.
template<class Function>
TargetFunction ChildTarget(ScrollRect &scroller, const Widget &child, Function toScrollPosition)
{
    // Holds the child in a `QPointer`, because the function runs later than the caller. The
    // scroller is held by reference and has to outlive the routine.
    return [&scroller, child = QPointer<const Widget>(&child), toScrollPosition]() -> std::optional<QPointF> {
        if (!child)
            return {};
        return toScrollPosition(scroller.PositionInContent(*child));
    };
}
} // namespace

void ScrollRectExtensions::SnapTo(ScrollRect &scroller, const Widget &child)
{
    scroller.Start(Snap(scroller, &child));
}

void ScrollRectExtensions::ScrollToVertical(ScrollRect &scroller, const Widget &child, double duration,
                                            double offset)
{
    // A child at 300 with an offset of 20 gives 280, so it appears 20 below the edge. The
    // horizontal position goes to 0.
    const auto target = ChildTarget(scroller, child,
                                    [offset](QPointF position) { return QPointF(0, position.y() - offset); });
    scroller.Start(Move(scroller, target, duration));
}

void ScrollRectExtensions::ScrollToHorizontal(ScrollRect &scroller, const Widget &child, double duration,
                                              double offset)
{
    // Here the offset is added: a child at 300 with an offset of -20 gives 280. The vertical
    // position goes to 0.
    const auto target = ChildTarget(scroller, child,
                                    [offset](QPointF position) { return QPointF(position.x() + offset, 0); });
    scroller.Start(Move(scroller, target, duration));
}

void ScrollRectExtensions::ScrollToYPosition(ScrollRect &scroller, double yPos, double duration)
{
    const auto target = [&scroller, yPos]() -> std::optional<QPointF> {
        // Reads the horizontal position when `Move` calls it, so that this axis stays where it is.
        return QPointF(scroller.Position().x(), yPos);
    };
    scroller.Start(Move(scroller, target, duration));
}
