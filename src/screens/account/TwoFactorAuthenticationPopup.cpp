/*
 * Sets up two-factor authentication with a phone number, or shows that it is already set up. The
 * popup first learns the current state from the server. An unregistered player then sends an
 * encrypted phone number, and the server's acceptance unlocks the code field. Sending the right
 * code leads to the success event that switches the view to registered. The known state is kept in
 * authenticationState between openings.
 */
#include "screens/account/TwoFactorAuthenticationPopup.h"

#include "screens/account/ForServer.h"
#include "session/Requests.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

TwoFactorAuthenticationPopup::TwoFactorAuthenticationPopup()
{
    // Neither view is shown until ShowState learns which one applies.
    registered.SetVisible(false);
    notRegistered.SetVisible(false);
    // Disables the input of the code until the server has accepted a phone number.
    code.SetInteractable(false);
    enterCode.SetInteractable(false);

    WhileActive(phoneNumber.OnSubmit, [this] { sendCode.click(); });
    WhileActive(sendCode.OnClick, [this] { OnSendCodeToNumberButtonPressed(); });
    WhileActive(code.OnSubmit, [this] { enterCode.click(); });
    WhileActive(enterCode.OnClick, [this] { OnEnterCodeAndRegisterNumberButtonPressed(); });
    // This answer arrives after the popup has closed itself to wait for it, so the subscription is
    // kept in responses instead of using WhileActive.
    responses.Subscribe(NetworkClient::OnAuthenticationStateReceived, [](const auto &state) {
        auto &popup = Popups::Prepare<TwoFactorAuthenticationPopup>();
        state.AuthenticationEnabled ? popup.SetupWithAuthenticationEnabled()
                                    : popup.SetupWithoutAuthenticationEnabled();
    });
    responses.Subscribe(NetworkClient::OnPhoneNumberSuccessfullyRegistered, [this] { ShowState(true); });
    responses.Subscribe(NetworkClient::OnPhoneNumberInitialRegistrationSuccess,
                        [this] { OnPhoneNumberInitialRegistrationSuccess(); });
}

void TwoFactorAuthenticationPopup::SetupWithoutKnowingAuthenticationState()
{
    // Tests whether the state is known, not whether authentication is enabled: a known "not
    // registered" also shows the popup at once.
    if (authenticationState)
        return Show();
    Log::Info("Requesting state");
    Close(); // the server's response opens it
    NetworkClient::SendAndWait(RequestAuthenticationStateMessage());
}

void TwoFactorAuthenticationPopup::SetupWithAuthenticationEnabled()
{
    ShowState(true);
    Show();
}

void TwoFactorAuthenticationPopup::SetupWithoutAuthenticationEnabled()
{
    ShowState(false);
    Show();
}

// Remembers the state and shows exactly one of the two views. It does not open the popup, so the
// registration event can use it to switch the view in place.
void TwoFactorAuthenticationPopup::ShowState(bool isRegistered)
{
    authenticationState = isRegistered;
    registered.SetVisible(isRegistered);
    notRegistered.SetVisible(!isRegistered);
}

void TwoFactorAuthenticationPopup::OnSendCodeToNumberButtonPressed()
{
    // Sends nothing while an earlier request of this type is unanswered. `SendAndWait` would only recognize
    // an identical request, but the same number is encrypted differently each time.
    if (phoneNumber.TrimmedText().empty() || Requests::ShowLoadingIfUnanswered<RegisterPhoneNumberMessage>())
        return;
    // If encryption fails, EncryptForServer has already shown the error, and nothing is sent.
    if (const auto number = EncryptForServer(phoneNumber.TrimmedText()))
        NetworkClient::SendAndWait(RegisterPhoneNumberMessage{.EncryptedPhoneNumber = *number});
}

void TwoFactorAuthenticationPopup::OnPhoneNumberInitialRegistrationSuccess()
{
    code.SetInteractable(true);
    enterCode.SetInteractable(true);
}

void TwoFactorAuthenticationPopup::OnEnterCodeAndRegisterNumberButtonPressed()
{
    // The trimmed code is copied into the callback, so it survives the clearing of the field if
    // the popup is hidden before the player confirms.
    if (!code.TrimmedText().empty())
        Popups::Ask("two_factor_authentication_setup_final_confirmation",
                    [text = code.TrimmedText()] {
                        // Checked when the player confirms, not when the question opens, because a
                        // request may have started in between.
                        if (!Requests::ShowLoadingIfUnanswered<VerifyTwoFactorAuthenticationCodeMessage>())
                            SendCode(text);
                    },
                    {.actionKey = "register_number"});
}

// Makes the state unknown again, so that the next SetupWithoutKnowingAuthenticationState asks the
// server instead of showing the remembered view.
void TwoFactorAuthenticationPopup::ResetState()
{
    Log::Info("Resetting state of two factor authentication popup");
    authenticationState.reset();
}

// Clears only the inputs. The remembered state stays, which saves a request at the next opening.
void TwoFactorAuthenticationPopup::OnHidden()
{
    phoneNumber.SetText("");
    code.SetText("");
}
