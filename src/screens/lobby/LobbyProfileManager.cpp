/*
 * Lists the saved accounts below the sign-in form and adds or updates them after a successful
 * sign-in. A click on an entry decrypts its password and signs in through the form, which also
 * supplies the cached credentials that are saved later.
 */
#include "screens/lobby/LobbyProfileManager.h"

#include "base/DateTime.h"
#include "screens/lobby/LoginUI.h"
#include "screens/lobby/SavedProfiles.h"
#include "session/AuthenticationLogic.h"
#include "session/GameManager.h"
#include "session/RememberedLogin.h"
#include "ui/popups/Popups.h"

LobbyProfileManager::LobbyProfileManager(LoginUI *form) : ViewModel(form), form(*form)
{
    // Subscribes without `WhileActive`, because the sign-in form is hidden when the response arrives.
    logins = AuthenticationLogic::OnLoginSuccessful.Subscribe(
        [this](auto &result) { SaveAccountProfile(result); });
    WhileActive(form->Availability.OnChanged, [this] { RefreshButtons(); });
    KeepFresh([this] { LoadAccountProfiles(); }, GameManager::OnChangeDeployment);
}

void LobbyProfileManager::LoadAccountProfiles()
{
    entries.Fill(SavedProfiles::Load(), [this](LobbyProfileEntry &entry, const LobbyProfile &profile) {
        entry.Setup(profile, [this](auto &pressed) { OnProfileLoginButtonPressed(pressed); });
    });
    panel.SetVisible(entries.Size() > 0);
    RefreshButtons();
}

void LobbyProfileManager::SaveAccountProfile(const BackendLoginResult &result)
{
    // Guests are skipped here: a guest sign-in does not fill `CachedEmail`, and showing the form
    // has cleared it. An account without an e-mail is skipped too, since `LobbyProfile::FromJson`
    // would reject it on loading.
    if (!form.RememberAccountInfo() || LoginUI::CachedEmail.empty() || result.Account.Email.empty())
        return;
    SavedProfiles::Save({.Username = result.Account.Username,
                         .Password = EncryptPassword(LoginUI::CachedPassword),
                         .Email = result.Account.Email,
                         .LoginTimeTicks = DateTime::SystemNow().ToLocal().Ticks()});
}

void LobbyProfileManager::OnProfileLoginButtonPressed(const LobbyProfile &profile)
{
    // If the password cannot be decrypted, the form gets the e-mail with an empty password field,
    // and the player is asked to type it.
    if (const auto password = DecryptPassword(profile.Password))
        return form.Login(profile.Email, *password);
    form.Setup(profile.Email, "");
    Popups::ShowLocalized("enter_password");
}

void LobbyProfileManager::RefreshButtons()
{
    // Entries created by `Fill` need this as well, which is why loading the list ends with a call
    // to this method.
    for (auto &entry : entries)
        entry.button.SetInteractable(form.LoginButtonsAreReady());
}
