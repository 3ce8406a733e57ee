#pragma once

#include "ui/Widget.h"

/// A button whose appearance changes under the pointer. Subclasses implement the change of appearance.
class BaseAnimatedButton : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

public:
    BaseAnimatedButton();

    virtual void OnPointerClick() = 0;
    virtual void OnPointerEnter() = 0;
    virtual void OnPointerExit() = 0;

private:
    Subscription clicks;
    Subscription hovers;
};
