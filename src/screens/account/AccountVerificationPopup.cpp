/*
 * Checks a guest's registration form and turns the guest into a registered player, after a
 * confirmation. If the entered name differs from the current one, registration takes two steps:
 * the name change goes to the server first, and the credentials follow when the server confirms
 * it. The callback registerWithNewName carries the second step across that wait. The same server
 * answer also serves the separate button that only changes the name.
 */
#include "screens/account/AccountVerificationPopup.h"

#include "base/ProfanityFilter.h"
#include "session/NetworkClient.h"
#include "state/account/GuestModeManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

AccountVerificationPopup::AccountVerificationPopup()
{
    password.SetMasked(true);
    passwordAgain.SetMasked(true);
    // The display name is not in this list, because submitting it triggers the name button instead
    // of the registration.
    fields.Setup({&email, &emailAgain, &password, &passwordAgain}, verify);
    WhileActive(displayName.OnSubmit, [this] { updateName.click(); });
    WhileActive(updateName.OnClick, [this] { OnUpdateNameButtonPressed(); });
    WhileActive(verify.OnClick, [this] { OnVerifyButtonPressed(); });
    WhileActive(GuestModeManager::OnAccountVerified, [this] { Hide(); });
    WhileActive(NetworkClient::OnDisplayNameChangeReceived,
                [this](const auto &answer) { OnDisplayNameConfirmationReceived(answer); });
}

void AccountVerificationPopup::OnShown()
{
    displayName.SetText(PlayerData::Instance().Username);
}

void AccountVerificationPopup::OnHidden()
{
    for (auto *field : {&displayName, &email, &emailAgain, &password, &passwordAgain})
        field->SetText("");
    // Drops a registration that still waits for its name change, so that a late answer cannot
    // continue it after the popup is hidden.
    registerWithNewName = nullptr;
}

void AccountVerificationPopup::OnVerifyButtonPressed()
{
    // A password made only of spaces counts as not filled in.
    const auto filled = [](const TextField *field) { return !field->TrimmedText().empty(); };
    if (!std::ranges::all_of(std::array{&email, &emailAgain, &password, &passwordAgain}, filled))
        return Popups::ShowLocalized("registration_fields_not_filled");
    if (email.TrimmedText() != emailAgain.TrimmedText())
        return Popups::ShowLocalized("email_mismatch");
    // Passwords are compared and sent untrimmed, unlike the e-mail addresses, so spaces at either
    // end are part of the password.
    if (password.Text() != passwordAgain.Text())
        return Popups::ShowLocalized("password_mismatch");
    const auto name = displayName.TrimmedText();
    if (name.empty())
        return Popups::ShowLocalized("enter_username");
    if (ProfanityFilter::ContainsProfanity(name))
        return Popups::ShowError("username_failed_bwf_check");
    // The callback holds copies of the checked values, so clearing or editing the fields while the
    // question is open does not change what is registered.
    Popups::Ask("registration_confirmation", {name},
                [this, name, email = email.TrimmedText(), password = password.Text()] {
                    Register(name, email, password);
                },
                {.actionKey = "register_account"});
}

/// Registers the account. Changes the guest's name first, because registered players cannot change it.
void AccountVerificationPopup::Register(const std::string &name, const std::string &email,
                                        const std::string &password)
{
    const auto addCredentials = [email, password] {
        GuestModeManager::Instance().AddCredentials(email, password);
    };
    if (name == PlayerData::Instance().Username)
        return addCredentials();
    // Set before the request is sent, so that the handler of the answer finds it.
    registerWithNewName = addCredentials;
    NetworkClient::SendAndWait(DisplayNameChangeMessage{.NewDisplayName = name});
}

void AccountVerificationPopup::OnUpdateNameButtonPressed()
{
    if (ProfanityFilter::ContainsProfanity(displayName.TrimmedText()))
        return Popups::ShowError("username_failed_bwf_check");
    NetworkClient::SendAndWait(DisplayNameChangeMessage{.NewDisplayName = displayName.TrimmedText()});
}

void AccountVerificationPopup::OnDisplayNameConfirmationReceived(const DisplayNameChangeMessage &answer)
{
    Popups::HideLoading();
    // Taking the callback out clears it for success and failure alike. A refused name therefore
    // ends the registration, and a later plain name change does not start it again.
    const auto registerNow = std::exchange(registerWithNewName, nullptr);
    if (answer.Success && registerNow)
        return registerNow();
    Popups::ShowLocalized(answer.Success ? "username_updated" : "username_change_failed", {},
                          {.Kind = answer.Success ? MessageKind::Success : MessageKind::Refusal});
}
