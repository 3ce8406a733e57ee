/*
 * Holds the scroll state that the view and the game share. Setting an equal value emits nothing,
 * which keeps the two from notifying each other endlessly.
 */
#include "ui/widgets/ScrollRect.h"

void ScrollRect::SetPosition(QPointF position)
{
    if (position == this->position)
        return;
    this->position = position;
    Q_EMIT positionChanged();
}

void ScrollRect::SetLocked(bool locked)
{
    if (locked == this->locked)
        return;
    this->locked = locked;
    Q_EMIT lockedChanged();
}

QPointF ScrollRect::PositionInContent(const Widget &child) const
{
    // A child 30 below the area's upper edge, in content scrolled by 200, is at 230.
    return child.Bounds().topLeft() - Bounds().topLeft() + position;
}

void ScrollRect::Start(Routine<> movement)
{
    movements.Start(std::move(movement));
}
