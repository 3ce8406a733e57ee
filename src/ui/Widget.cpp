#include "ui/Widget.h"

#include <QQuickItem>
#include <QQuickWindow>

#include "ui/motion/Motion.h"

namespace
{
/// Returns the item that contains the whole layout: the item named "stage", or the topmost item if there is
/// none. Positions are relative to it.
QQuickItem *FindStage(QQuickItem *item)
{
    while (item->objectName() != u"stage" && item->parentItem() &&
           item->parentItem() != item->window()->contentItem())
        item = item->parentItem();
    return item;
}
} // namespace

void Widget::SetText(std::string_view text, bool markup)
{
    if (this->text == text && this->markup == markup)
        return;
    this->text = text;
    this->markup = markup;
    Q_EMIT textChanged();
}

void Widget::SetInputState(bool &state, bool next, Event<bool> &event)
{
    // A disabled widget ignores that the pointer enters or presses it. Leaving and releasing always count,
    // because the widget may have been disabled while the pointer was on it.
    if (state == next || (next && !AcceptsInput()))
        return;
    state = next;
    Log::Guard([&] { event(next); });
}

QRectF Widget::Bounds() const
{
    if (!view || !view->window())
        return bounds;
    // For a text field, boundingRect() is the area of its text.
    const bool isField = view->inherits("QQuickTextInput");
    return view->mapRectToItem(FindStage(view), isField ? QRectF({}, view->size()) : view->boundingRect());
}

QRectF Widget::VisibleBounds() const
{
    auto visibleBounds = Bounds();
    if (!view || !view->window())
        return visibleBounds;
    auto *layout = FindStage(view);
    for (auto *ancestor = view->parentItem(); ancestor; ancestor = ancestor->parentItem())
        if (ancestor->clip())
            visibleBounds &= ancestor->mapRectToItem(layout, ancestor->boundingRect());
    return visibleBounds;
}

QQuickItem *Widget::View() const
{
    return view;
}

bool Widget::IsDrawn() const
{
    return view && view->window() && view->isVisible();
}

void Widget::setView(QQuickItem *item)
{
    if (view == item)
        return;
    if (view)
        disconnect(this, nullptr, view, nullptr);
    view = item;
    if (item)
        Motion::Connect(*this, *item);
}
