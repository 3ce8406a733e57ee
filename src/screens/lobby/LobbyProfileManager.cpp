#include "screens/lobby/LobbyProfileManager.h"

#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "screens/lobby/LoginUI.h"
#include "screens/lobby/RememberedLogin.h"
#include "screens/lobby/SavedProfiles.h"
#include "session/AuthenticationLogic.h"
#include "session/GameManager.h"
#include "ui/popups/Popups.h"

LobbyProfileManager::LobbyProfileManager(LoginUI &form, LoginLock &lock) : Screen(&form), form(form)
{
    // The form is hidden when the answer comes.
    logins = AuthenticationLogic::OnLoginSuccessful.Subscribe(
        [this](auto &result) { SaveAccountProfile(result); });
    WhileActive(lock.OnChanged, [this] { RefreshButtons(); });
    WhileActive(LocalizationManager::OnLanguageSet, [this] { LoadAccountProfiles(); });
    WhileActive(GameManager::OnChangeDeployment, [this] { LoadAccountProfiles(); });
}

void LobbyProfileManager::LoadAccountProfiles()
{
    entries.Clear();
    for (const auto &profile : SavedProfiles::Load())
        entries.Add().Setup(profile, [this](auto &pressed) { OnProfileLoginButtonPressed(pressed); });
    panel.SetVisible(entries.Size() > 0);
    RefreshButtons();
}

void LobbyProfileManager::SaveAccountProfile(const BackendLoginResult &result)
{
    if (!form.RememberAccountInfo() || LoginUI::CachedEmail.empty() || result.Account.Email.empty())
        return;
    SavedProfiles::Save({.Username = result.Account.Username,
                         .Password = EncryptPassword(LoginUI::CachedPassword),
                         .Email = result.Account.Email,
                         .LoginTimeTicks = GameTime::Now().ToLocal().Ticks()});
}

void LobbyProfileManager::OnProfileLoginButtonPressed(const LobbyProfile &profile)
{
    if (const auto password = DecryptPassword(profile.Password))
        return form.Login(profile.Email, *password);
    form.Setup(profile.Email, "");
    Popups::ShowLocalized("enter_password");
}

void LobbyProfileManager::RefreshButtons()
{
    for (auto &entry : entries)
        entry.button.SetInteractable(form.LoginButtonsAreReady());
}
