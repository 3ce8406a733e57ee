#pragma once

#include "ui/ViewModel.h"

/// A button that closes a screen. Popups close with their animation, other screens immediately.
class CloseButton : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

public:
    CloseButton();

    /// Sets the screen that the button closes. If `uiToClose` is null, the button closes the popup that
    /// contains `owner`.
    void Setup(ViewModel &owner, ViewModel *uiToClose);

private:
    void OnButtonPressed();

    ViewModel *uiToClose = nullptr;
    Subscription clicks;
};
