#pragma once

#include "ui/Widget.h"

/// Something that reacts as soon as it is touched, once for each press. Hovering does nothing.
class HoverOrPressTrigger : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    Event<> OnInteract;

    HoverOrPressTrigger()
    {
        presses = OnPress.Subscribe([this](bool down) {
            if (down)
                OnInteract();
        });
    }

private:
    Subscription presses;
};
