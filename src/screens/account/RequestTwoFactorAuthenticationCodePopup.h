#pragma once

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// Asks for the code that the server has sent to the player's phone, before it lets him in. Only he can close
/// it, which ends the sign-in.
class RequestTwoFactorAuthenticationCodePopup : public BaseHardPopup
{
    SCREEN(RequestTwoFactorAuthenticationCodePopup)
    CONTROL(TextField, code)
    WIDGET(send)

public:
    RequestTwoFactorAuthenticationCodePopup();

    void OnSendCodeButtonPressed();

    /// Ends the sign-in, which closes it.
    void Dismiss() override;
    void OnReplaced() override {}

protected:
    void OnHidden() override { code.SetText(""); }

private:
    static Routine<> GiveUpWaiting();

    Subscriptions requests; ///< which open it
};
