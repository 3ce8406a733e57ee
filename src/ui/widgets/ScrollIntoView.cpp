#include "ui/widgets/ScrollIntoView.h"

#include <QQuickItem>

#include <algorithm>

#include "engine/Clock.h"
#include "ui/Widget.h"

namespace
{
constexpr double Margin = 8;

/// Scrolls one scroll view from `Start` to `End`.
struct Movement {
    QPointer<QQuickItem> View;
    QPointF Start;
    QPointF End;

    void GoTo(double share) const
    {
        if (!View)
            return;
        const auto place = Start + (End - Start) * share;
        View->setProperty("contentX", place.x());
        View->setProperty("contentY", place.y());
    }
};

/// Returns the scroll position at which everything from `start` to `end` is visible, as close as possible to
/// `current`. All values refer to one axis.
double Scrolled(double current, double size, double start, double end, double first, double contentSize)
{
    const double wanted = std::min(start - Margin, std::max(end + Margin - size, current));
    return std::max(first, std::min(first + contentSize - size, wanted));
}

Movement Towards(const QQuickItem &item, QQuickItem &view)
{
    const auto get = [&view](const char *name) { return view.property(name).toDouble(); };
    const auto place =
        item.mapRectToItem(view.property("contentItem").value<QQuickItem *>(), item.boundingRect());
    const QPointF now(get("contentX"), get("contentY"));
    return {&view, now,
            QPointF(Scrolled(now.x(), view.width(), place.left(), place.right(), get("originX"),
                             get("contentWidth")),
                    Scrolled(now.y(), view.height(), place.top(), place.bottom(), get("originY"),
                             get("contentHeight")))};
}

std::vector<Movement> Plan(const Widget &widget)
{
    std::vector<Movement> movements;
    for (auto *item = widget.View(); item; item = item->parentItem())
        if (item->inherits("QQuickFlickable"))
            if (const auto movement = Towards(*widget.View(), *item); movement.End != movement.Start)
                movements.push_back(movement);
    return movements;
}
} // namespace

Routine<> ScrollIntoView(QPointer<const Widget> widget, double seconds)
{
    if (!widget)
        co_return;
    const auto movements = Plan(*widget);
    const double began = Clock::Now();
    for (double share = 0; share < 1 && !movements.empty();) {
        co_await Clock::EndOfFrame();
        share = std::min(1.0, (Clock::Now() - began) / seconds);
        for (const auto &movement : movements)
            movement.GoTo(share);
    }
}
