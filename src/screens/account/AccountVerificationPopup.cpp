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
}

void AccountVerificationPopup::OnVerifyButtonPressed()
{
    const auto filled = [](const TextField *field) { return !field->TrimmedText().empty(); };
    if (!std::ranges::all_of(std::array{&email, &emailAgain, &password, &passwordAgain}, filled))
        return Popups::ShowLocalized("registration_fields_not_filled");
    if (email.TrimmedText() != emailAgain.TrimmedText())
        return Popups::ShowLocalized("email_mismatch");
    if (password.Text() != passwordAgain.Text())
        return Popups::ShowLocalized("password_mismatch");
    Popups::Ask("registration_confirmation", {PlayerData::Instance().Username},
                [email = email.TrimmedText(), password = password.Text()] {
                    GuestModeManager::Instance().AddCredentials(email, password);
                },
                {.name = "register_account"});
}

void AccountVerificationPopup::OnUpdateNameButtonPressed()
{
    if (ProfanityFilter::ContainsProfanity(displayName.TrimmedText()))
        return Popups::Refuse("username_failed_bwf_check");
    NetworkClient::SendAndWait(DisplayNameChangeMessage{.NewDisplayName = displayName.TrimmedText()});
}

void AccountVerificationPopup::OnDisplayNameConfirmationReceived(const DisplayNameChangeMessage &answer)
{
    Popups::HideLoading();
    Popups::ShowLocalized(answer.Success ? "username_updated" : "username_change_failed", {},
                          {.Kind = answer.Success ? Notice::Success : Notice::Refusal});
}
