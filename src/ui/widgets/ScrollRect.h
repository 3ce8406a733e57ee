#pragma once

#include <QPointF>

#include "engine/SingleRoutine.h"
#include "ui/Widget.h"

/// An area with content that the player can scroll.
class ScrollRect : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")
    Q_PROPERTY(QPointF position READ Position WRITE SetPosition NOTIFY positionChanged)
    Q_PROPERTY(QPointF end READ End WRITE SetEnd)
    Q_PROPERTY(bool locked READ IsLocked NOTIFY lockedChanged)

public:
    bool ScrollsHorizontally = false;
    bool ScrollsVertically = true;

    /// The point of the content that is visible in the upper left corner.
    QPointF Position() const { return position; }
    void SetPosition(QPointF position);
    /// The position when everything is scrolled to the end. Set by the view.
    QPointF End() const { return end; }
    void SetEnd(QPointF end) { this->end = end; }
    /// While it is locked, only the game can scroll, not the player.
    void SetLocked(bool locked);
    bool IsLocked() const { return locked; }

    /// The position of a child widget within the content.
    QPointF PositionInContent(const Widget &child) const;
    /// Starts a scroll animation and stops the previous one.
    void Start(Routine<> movement);

Q_SIGNALS:
    void positionChanged();
    void lockedChanged();

private:
    QPointF position;
    QPointF end;
    bool locked = false;
    SingleRoutine movements;
};
