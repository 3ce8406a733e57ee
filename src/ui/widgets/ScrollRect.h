#pragma once

#include <QPointF>

#include "engine/RoutineSlot.h"
#include "ui/Widget.h"

/// A window onto something larger that the player scrolls.
class ScrollRect : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")
    Q_PROPERTY(QPointF position READ Position WRITE SetPosition NOTIFY positionChanged)
    Q_PROPERTY(QPointF end READ End WRITE SetEnd)
    Q_PROPERTY(bool locked READ IsLocked NOTIFY lockedChanged)

public:
    bool ScrollsHorizontally = false;
    bool ScrollsVertically = true;

    /// The point of the content that lies in the upper left corner.
    QPointF Position() const { return position; }
    void SetPosition(QPointF position);
    /// The position when it is scrolled all the way; its view tells.
    QPointF End() const { return end; }
    void SetEnd(QPointF end) { this->end = end; }
    /// The player cannot scroll a locked one; the game can.
    void SetLocked(bool locked);
    bool IsLocked() const { return locked; }

    /// Where a widget of the content lies in it.
    QPointF PlaceInContent(const Widget &child) const;
    /// Starts a movement and ends the one before.
    void Start(Routine<> movement);

Q_SIGNALS:
    void positionChanged();
    void lockedChanged();

private:
    QPointF position;
    QPointF end;
    bool locked = false;
    RoutineSlot movements;
};
