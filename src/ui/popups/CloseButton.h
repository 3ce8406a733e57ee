#pragma once

#include "ui/Screen.h"

/// A button that closes a screen: a popup with its animation, anything else at once.
class CloseButton : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    CloseButton();

    /// Without a screen to close it takes the popup that its owner lies in.
    void Setup(Screen &owner, Screen *uiToClose);

private:
    void OnButtonPressed();

    Screen *uiToClose = nullptr;
    Subscription clicks;
};
