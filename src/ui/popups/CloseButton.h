#pragma once

#include "ui/Screen.h"

/// A button that closes a screen. Popups close with their animation, other screens immediately.
class CloseButton : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    CloseButton();

    /// Sets the screen that the button closes. If `uiToClose` is null, the button closes the popup that
    /// contains `owner`.
    void Setup(Screen &owner, Screen *uiToClose);

private:
    void OnButtonPressed();

    Screen *uiToClose = nullptr;
    Subscription clicks;
};
