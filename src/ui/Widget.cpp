#include "ui/Widget.h"

#include <QQuickItem>
#include <QQuickWindow>

#include "ui/motion/Motion.h"

void Widget::SetText(std::string_view text, bool markup)
{
    if (this->text == text && this->markup == markup)
        return;
    this->text = text;
    this->markup = markup;
    Q_EMIT textChanged();
}

void Widget::Follow(bool &state, bool next, Event<bool> &event)
{
    // Leaving and letting go always count: the widget may have been switched off under the pointer.
    if (state == next || (next && !IsTouchable()))
        return;
    state = next;
    Log::Guard([&] { event(next); });
}

QRectF Widget::Place() const
{
    if (!view || !view->window())
        return place;
    // The stage carries the scale that fits the layout into the window.
    auto *layout = view.data();
    while (layout->objectName() != u"stage" && layout->parentItem() &&
           layout->parentItem() != view->window()->contentItem())
        layout = layout->parentItem();
    // A field would answer the place of its text.
    const bool isField = view->inherits("QQuickTextInput");
    return view->mapRectToItem(layout, isField ? QRectF({}, view->size()) : view->boundingRect());
}

void Widget::drawnBy(QQuickItem *item)
{
    if (view == item)
        return;
    if (view)
        disconnect(this, nullptr, view, nullptr);
    view = item;
    if (item)
        Motion::Follow(*this, *item);
}
