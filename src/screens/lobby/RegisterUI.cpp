/*
 * Validates the registration form and sends it to the account service, with a loading popup that
 * is hidden by either callback. `CheckFields` decides whether a request is sent at all. On success
 * the form is emptied and the sign-in form takes over with the values from the callback. On
 * failure the fields keep their text, so the player can change it and try again.
 */
#include "screens/lobby/RegisterUI.h"

#include "base/ProfanityFilter.h"
#include "base/Utf8.h"
#include "data/account/PasswordLength.h"
#include "engine/LocalizationManager.h"
#include "screens/lobby/LobbyManager.h"
#include "session/AuthenticationLogic.h"
#include "session/EmailAddress.h"
#include "ui/popups/Popups.h"

namespace
{
// The values are positions in the list passed to `fields.Setup`, so both orders must stay the
// same. `Confirmation` is 3 and selects the fourth field.
enum Field { Username, Email, Password, Confirmation };

// One rule of the form: whether it is broken, the message to show and the field to focus.
struct Check {
    bool fails;
    const char *textKey;
    Field field;
};

void OnRegisterFailure(const std::string &message)
{
    Popups::HideLoading();
    Log::Info("Registration failed.");
    Popups::ShowLocalized("registration_failed", {message});
}
} // namespace

RegisterUI::RegisterUI(LobbyManager &lobby) : LobbyMenu(lobby, LobbyView::Registration)
{
    password.SetMasked(true);
    confirmation.SetMasked(true);
    fields.Setup({&username, &email, &password, &confirmation}, create);
    fields.RequireDatabaseInitialization = true;
    KeepFresh([this] {
        passwordHint.SetText(
            LocalizationManager::GetLocalizedValue("password_hint", std::to_string(PasswordLength::Min)));
    });
    WhileActive(create.OnClick, [this] { OnRegisterPressed(); });
    WhileActive(back.OnClick, [&lobby] { lobby.LoginUI.InitMenu(); });
}

void RegisterUI::OnRegisterPressed()
{
    if (!CheckFields())
        return;
    Popups::ShowLoading();
    // The name and the address are sent without surrounding spaces, as they were checked. The
    // password is sent exactly as typed, because spaces may be part of it.
    AuthenticationLogic::Register(username.TrimmedText(), email.TrimmedText(), password.Text(),
                                  std::bind_front(&RegisterUI::OnRegisterSuccess, this), OnRegisterFailure);
}

bool RegisterUI::CheckFields()
{
    // The order decides which message appears, because only the first failure is reported. An
    // empty confirmation of a non-empty password also fails the comparison, but gives
    // "confirm_password". The password length is counted in code points, so a character of four
    // UTF-8 bytes counts as one.
    const Check checks[]{
        {username.TrimmedText().empty(), "enter_username", Username},
        {!IsEmailAddress(email.TrimmedText()), "enter_valid_email", Email},
        {password.Text().empty(), "enter_password", Password},
        {Utf8::ToCodePoints(password.Text()).size() < PasswordLength::Min, "password_too_short", Password},
        {confirmation.Text().empty(), "confirm_password", Confirmation},
        {confirmation.Text() != password.Text(), "password_mismatch", Confirmation},
        {ProfanityFilter::ContainsProfanity(username.TrimmedText()), "username_failed_bwf_check", Username},
    };
    const auto *failed = std::ranges::find(checks, true, &Check::fails);
    if (failed == std::end(checks))
        return true;
    // Focuses the invalid field before the message opens, because the closing message returns the focus to
    // the previously focused field.
    fields.SelectInputFieldByIndex(failed->field);
    Popups::ShowLocalized(failed->textKey, {PasswordLength::Min});
    return false;
}

void RegisterUI::OnRegisterSuccess(const std::string &email, const std::string &password)
{
    Popups::HideLoading();
    // `this->` is needed, because the parameters `email` and `password` hide the fields of the
    // same names.
    for (auto *field : {&username, &this->email, &this->password, &confirmation})
        field->SetText("");
    lobby.LoginUI.Setup(email, password);
    Popups::ShowSuccess("account_created");
}
