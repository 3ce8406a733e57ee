#pragma once

#include "ui/Widget.h"

/// A widget that reacts when it is pressed down, not when it is released. Despite its name, it does not react
/// to hovering.
class HoverOrPressTrigger : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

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
