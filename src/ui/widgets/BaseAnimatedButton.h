#pragma once

#include "ui/Widget.h"

/// A button whose look follows the pointer. What a press does is wired separately.
class BaseAnimatedButton : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    BaseAnimatedButton();

    virtual void OnPointerClick() = 0;
    virtual void OnPointerEnter() = 0;
    virtual void OnPointerExit() = 0;

private:
    Subscription clicks;
    Subscription hovers;
};
