/*
 * Runs the start screen by showing one menu at a time and reacting to the events of the
 * connection. Login data either loads the game, opens the mode selection or ends the connection,
 * and a disconnect leads back to the sign-in form. Menus ask to be opened through
 * `OnLobbyMenuOpened`, which refuses while connected, whereas `OpenLobbyMenuByType` switches in
 * any case and also hides the loading popup. Both end in `ShowOnly`.
 */
#include "screens/lobby/LobbyManager.h"

#include "engine/DeploymentConfig.h"
#include "engine/Scenes.h"
#include "engine/WebLink.h"
#include "screens/debug/DebugToolsManager.h"
#include "session/AuthenticationLogic.h"
#include "session/GameManager.h"
#include "session/MultiLogDetector.h"
#include "session/NetworkClient.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

LobbyManager::LobbyManager(ViewModel *parent) : ViewModel(parent)
{
    // Disconnects even without a connection, because this raises the event that resets the popups of the
    // previous session.
    NetworkClient::Disconnect({}, true, true);
    // The databases may have been loaded before this lobby was created, in which case
    // `OnDataDownloaded` need not come again. The flag gives the starting state, and the events
    // below keep it current.
    databaseLoading.SetVisible(!GameManager::DatabasesFullyInitialized);
    buildNumber.SetText("Build: " + Application::Version());
    const auto *deployment = ActiveDeployment();
    debugTools.SetVisible(deployment && deployment->EnableDebugTools);

    KeepFresh([this] { patchNotes.SetVisible(!WebLink::AddressOf(patchNotes.Url).empty()); },
              GameManager::OnChangeDeployment);
    WhileActive(settings.OnClick, &LobbyMenu::OnSettingsButtonPressed);
    WhileActive(debugTools.OnClick, &DebugToolsManager::OpenDebugToolsPopup);
    WhileActive(GameManager::OnDataDownloaded, [this] { databaseLoading.SetVisible(false); });
    WhileActive(GameManager::OnChangeDeployment, [this] { databaseLoading.SetVisible(true); });
    WhileActive(NetworkClient::OnLoginDataReceived,
                [this](const auto &data) { OnLoginDataDownloaded(data); });
    WhileActive(NetworkClient::OnGameModeSelectionMessageReceived,
                [this](GameMode) { OnGameModeSelectionMessageReceived(); });
    WhileActive(NetworkClient::OnDisconnectedFromServer, [this](const std::string &) {
        // Closes the `already_logged_in` dialog, because the player can no longer accept it.
        PopupManager::Instance().ClosePopupIfActive(HardPopup::ConfirmationPopup);
        OpenLobbyMenuByType(LobbyView::MainMenu);
    });
    WhileActive(LocalizationManager::OnLanguageSet, [this] { OnLanguageSet(); });
}

LobbyManager::~LobbyManager()
{
    // The callbacks of a pending sign-in are bound to the `LoginUI` member. Members are destroyed
    // after this body, so the requests are cancelled while that object still exists.
    AuthenticationLogic::CancelAll();
}

void LobbyManager::OnShown()
{
    OnLobbyMenuOpened(LoginUI);
}

void LobbyManager::OpenLobbyMenuByType(LobbyView view)
{
    if (PopupManager::Instance().PopupIsActive(HardPopup::LoadingPopup))
        Popups::HideLoading();
    ShowOnly(view);
}

void LobbyManager::OnLobbyMenuOpened(LobbyMenu &menu)
{
    if (!NetworkClient::IsConnected())
        ShowOnly(menu.Kind);
}

void LobbyManager::DeactivateMenus()
{
    for (auto *menu : Menus)
        menu->Deactivate();
}

void LobbyManager::OnLoginDataDownloaded(const LoginDataMessage &loginData)
{
    // The order of the cases matters. The login limit comes first, so it also stops players who
    // have completed the tutorial, but it applies only to `GameMode::Default`. The mode selection
    // is left for players who have neither completed the tutorial nor chosen a mode.
    if (loginData.GameMode == GameMode::Default && MultiLogDetector::ShouldBlockLogin(LoginUI::CachedEmail))
        NetworkClient::Disconnect(GetLocalizedValue("daily_login_limit_reached"), true, true);
    else if (loginData.TutorialStage == FTUEStage::Completed || loginData.GameMode != GameMode::NotSelected)
        Scenes::Load("Game");
    else
        OpenLobbyMenuByType(LobbyView::ModeSelection);
}

void LobbyManager::OnGameModeSelectionMessageReceived()
{
    // Hides the menus directly, because `OnLobbyMenuOpened` would do nothing while the client is
    // connected.
    DeactivateMenus();
    Popups::Prepare<LoadingPopup>().Initialize(GetLocalizedValue("logging_in"), false);
    Scenes::Load("Game");
}

void LobbyManager::OnLanguageSet()
{
    // Returns to the sign-in form. If no menu is active, a sign-in is in progress and must not be cancelled.
    if (std::ranges::any_of(Menus, &ViewModel::IsActive))
        OnLobbyMenuOpened(LoginUI);
}

void LobbyManager::ShowOnly(LobbyView view)
{
    // Visits all menus, so the previous one is closed without having to be remembered. The event
    // is emitted after the new menu has been activated. A view that matches no menu's `Kind` would
    // hide them all and emit nothing.
    for (auto *menu : Menus) {
        menu->SetActive(menu->Kind == view);
        if (menu->Kind == view)
            OnMenuChanged(view);
    }
}
