#pragma once

#include <optional>

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// Binds a phone number to the account, in two steps: the number, and the code that then comes to the phone.
class TwoFactorAuthenticationPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    SCREEN(TwoFactorAuthenticationPopup)
    WIDGET(registered)
    WIDGET(notRegistered)
    CONTROL(TextField, phoneNumber)
    WIDGET(sendCode)
    CONTROL(TextField, code)
    WIDGET(enterCode)

public:
    TwoFactorAuthenticationPopup();

    /// Asks the server first, unless it has told during this login.
    void SetupWithoutKnowingAuthenticationState();
    void SetupWithAuthenticationEnabled();
    void SetupWithoutAuthenticationEnabled();

    void OnSendCodeToNumberButtonPressed();
    void OnEnterCodeAndRegisterNumberButtonPressed();

    void ResetState() override;

protected:
    void OnHidden() override;

private:
    void ShowState(bool isRegistered);
    void OnPhoneNumberInitialRegistrationSuccess();

    std::optional<bool> authenticationState;
    Subscriptions answers; ///< also those that come after the popup has closed
};
