#include "ui/widgets/RectBehaviour.h"

void RectBehaviour::beginDrag()
{
    if (dragged || !IsTouchable())
        return;
    dragged = true;
    Log::Guard([&] { OnBeginDrag(); });
}

void RectBehaviour::drag(QPointF place)
{
    if (dragged)
        Log::Guard([&] { OnDrag(place); });
}

void RectBehaviour::endDrag(Widget *target)
{
    if (!dragged)
        return;
    dragged = false;
    Log::Guard([&] { OnEndDrag(target); });
}
