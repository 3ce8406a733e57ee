/*
 * Turns the view's calls into one begin, moves and one end, and ignores calls out of that order.
 * Only the begin checks `AcceptsInput`, so a drag can end after the widget was disabled.
 */
#include "ui/widgets/RectBehaviour.h"

void RectBehaviour::beginDrag()
{
    if (dragged || !AcceptsInput())
        return;
    dragged = true;
    Log::Guard([&] { OnBeginDrag(); });
}

void RectBehaviour::drag(QPointF position)
{
    if (dragged)
        Log::Guard([&] { OnDrag(position); });
}

void RectBehaviour::endDrag(Widget *target)
{
    if (!dragged)
        return;
    dragged = false;
    Log::Guard([&] { OnEndDrag(target); });
}
