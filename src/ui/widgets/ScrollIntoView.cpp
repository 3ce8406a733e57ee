/*
 * Plans one animation for each scroll view around a widget, then advances them together, frame by
 * frame. The plan is made once at the start and holds all positions, so the widget itself is not
 * needed afterwards.
 */
#include "ui/widgets/ScrollIntoView.h"

#include <QQuickItem>

#include <algorithm>

#include "engine/Clock.h"
#include "ui/Widget.h"

namespace
{
constexpr double Margin = 8;

/// Scrolls one scroll view from `Start` to `End`.
struct ScrollAnimation {
    QPointer<QQuickItem> View;
    QPointF Start;
    QPointF End;

    void ShowProgress(double progress) const
    {
        // The view can be destroyed while the animation is running.
        if (!View)
            return;
        const auto position = Start + (End - Start) * progress;
        View->setProperty("contentX", position.x());
        View->setProperty("contentY", position.y());
    }
};

/// Returns the scroll position at which everything from `start` to `end` is visible, as close as possible to
/// `current`. All values refer to one axis.
double ScrollPosition(double current, double viewSize, double start, double end, double contentStart,
                      double contentSize)
{
    // A view of 100 at position 0 and an item from 150 to 180 give 180 + 8 - 100 = 88, which
    // leaves the margin below the item. If the item is larger than the view, `start` wins and its
    // beginning is visible.
    const double target = std::min(start - Margin, std::max(end + Margin - viewSize, current));
    // Keeps the position within the content. If the content is smaller than the view, the upper
    // limit is below `contentStart`, and the outer `max` returns `contentStart`.
    return std::max(contentStart, std::min(contentStart + contentSize - viewSize, target));
}

ScrollAnimation AnimationTo(const QQuickItem &item, QQuickItem &view)
{
    const auto get = [&view](const char *name) { return view.property(name).toDouble(); };
    // Coordinates within the content item do not change with scrolling, so they can be compared
    // with `contentX` and `contentY`.
    const auto position =
        item.mapRectToItem(view.property("contentItem").value<QQuickItem *>(), item.boundingRect());
    const QPointF now(get("contentX"), get("contentY"));
    return {&view, now,
            QPointF(ScrollPosition(now.x(), view.width(), position.left(), position.right(), get("originX"),
                                   get("contentWidth")),
                    ScrollPosition(now.y(), view.height(), position.top(), position.bottom(), get("originY"),
                                   get("contentHeight")))};
}

std::vector<ScrollAnimation> PlanAnimations(const Widget &widget)
{
    std::vector<ScrollAnimation> animations;
    for (auto *item = widget.View(); item; item = item->parentItem())
        if (item->inherits("QQuickFlickable"))
            if (const auto animation = AnimationTo(*widget.View(), *item); animation.End != animation.Start)
                animations.push_back(animation);
    return animations;
}
} // namespace

Routine<> ScrollIntoView(QPointer<const Widget> widget, double seconds)
{
    if (!widget)
        co_return;
    const auto animations = PlanAnimations(*widget);
    const double startTime = Clock::Now();
    for (double progress = 0; progress < 1 && !animations.empty();) {
        co_await Clock::EndOfFrame();
        // The limit of 1 makes the last step land exactly on `End`: 0.36 of 0.3 seconds would
        // otherwise give 1.2 and overshoot.
        progress = std::min(1.0, (Clock::Now() - startTime) / seconds);
        for (const auto &animation : animations)
            animation.ShowProgress(progress);
    }
}
