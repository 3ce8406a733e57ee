#pragma once

#include <optional>

#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/TextField.h"

/// Registers a phone number for two-factor authentication, in two steps: the player enters the number, and
/// then the code that was sent to it.
class TwoFactorAuthenticationPopup : public BaseHardPopup, public IResetPopupStateOnLogout
{
    VIEW_MODEL(TwoFactorAuthenticationPopup)
    WIDGET(registered)
    WIDGET(notRegistered)
    CONTROL(TextField, phoneNumber)
    WIDGET(sendCode)
    CONTROL(TextField, code)
    WIDGET(enterCode)

public:
    TwoFactorAuthenticationPopup();

    /// Opens the popup after requesting from the server whether two-factor authentication is enabled.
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
    Subscriptions responses; ///< for responses that arrive while the popup is closed
};
