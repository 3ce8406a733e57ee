#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// Asks for the two-factor authentication code during a sign-in. Only the player can close the popup, which
/// cancels the sign-in.
class RequestTwoFactorAuthenticationCodePopup : public BaseHardPopup
{
    VIEW_MODEL(RequestTwoFactorAuthenticationCodePopup)
    CONTROL(TextField, code)
    WIDGET(send)

public:
    RequestTwoFactorAuthenticationCodePopup();

    void OnSendCodeButtonPressed();

    /// Disconnects, which also closes the popup.
    void Dismiss() override;
    void OnReplaced() override {}

protected:
    void OnHidden() override { code.SetText(""); }

private:
    static Routine<> HideLoadingAfterTimeout();

    Subscriptions requests; ///< opens the popup when the server requests a code
};
