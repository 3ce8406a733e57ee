#pragma once

#include "ui/Widget.h"

/// A widget that the player can drag and drop onto another widget.
class RectBehaviour : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

public:
    Event<> OnBeginDrag;
    Event<QPointF> OnDrag;     ///< with the pointer's position in the window
    Event<Widget *> OnEndDrag; ///< with the widget under the pointer, or `nullptr`

    bool IsBeingDragged() const { return dragged; }

    Q_INVOKABLE void beginDrag();
    Q_INVOKABLE void drag(QPointF position);
    Q_INVOKABLE void endDrag(Widget *target);

private:
    bool dragged = false;
};
