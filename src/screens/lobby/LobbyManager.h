#pragma once

#include <array>

#include "screens/lobby/LoginTips.h"
#include "screens/lobby/LoginUI.h"
#include "screens/lobby/ModeSelectionMenu.h"
#include "screens/lobby/NameRegistrationMenu.h"
#include "screens/lobby/RegisterUI.h"
#include "screens/lobby/ResetAccountUI.h"
#include "ui/text/LocalizationDropdown.h"
#include "ui/widgets/PatchNotesButtonLogic.h"

struct LoginDataMessage;

/// The lobby, which is the game's start screen. Switches between its menus, and loads the game after a
/// successful sign-in.
class LobbyManager : public ViewModel
{
    VIEW_MODEL(LobbyManager)
    WIDGET(databaseLoading)
    WIDGET(buildNumber)
    CONTROL(ButtonOpenLink, patchNotes)
    WIDGET(settings)
    WIDGET(debugTools) ///< visible if the deployment enables the debug tools
    CONTROL(NewContentFloatingBubble, newPatchNotes)
    CONTROL(LocalizationDropdown, language)
    Q_PROPERTY(QVariant parts READ ViewParts CONSTANT)

public:
    /// Emitted with the opened menu, or with `LobbyView::LoadingGame` when a sign-in hides all menus.
    static inline Event<LobbyView> OnMenuChanged;

    ::LoginUI LoginUI{*this};
    RegisterUI registration{*this};
    NameRegistrationMenu nameRegistration{*this};
    ResetAccountUI recovery{*this};
    ModeSelectionMenu modeSelection{*this};
    LoginTips tips{this, LoginUI.OnLoginButtonPressed};

    const std::array<LobbyMenu *, 5> Menus{&LoginUI, &registration, &nameRegistration, &recovery,
                                           &modeSelection};

    explicit LobbyManager(ViewModel *parent);
    ~LobbyManager() override;

    /// Opens a menu and closes the loading popup.
    void OpenLobbyMenuByType(LobbyView view);
    /// Shows a menu instead of the others. Does nothing while the client is connected to the game server.
    void OnLobbyMenuOpened(LobbyMenu &menu);
    void DeactivateMenus();
    void OnLeaveLobby() { OnMenuChanged(LobbyView::LoadingGame); }

    /// Shows the lobby with the sign-in form. Currently unused.
    void EnterLobby() { SetActive(true); }
    /// Hides the lobby. Currently unused.
    void LeaveLobby() { SetActive(false); }

protected:
    void OnShown() override;

private:
    void OnLoginDataDownloaded(const LoginDataMessage &loginData);
    void OnGameModeSelectionMessageReceived();
    void OnLanguageSet();
    void ShowOnly(LobbyView view);

    PatchNotesButtonLogic patchNotesLogic{patchNotes, newPatchNotes};

    QVariant ViewParts() const
    {
        return QVariant::fromValue(QObjectList(ChildViewModels().begin(), ChildViewModels().end()));
    }
};
