#pragma once

#include "ui/Screen.h"

class LobbyManager;

enum class LobbyView {
    MainMenu,
    Registration,
    NameRegistration,
    RecoverPassword,
    LoadingGame,
    ModeSelection
};

/// One of the lobby's menus, of which at most one is shown.
class LobbyMenu : public Screen
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    WIDGET(panel)

public:
    const LobbyView Kind;

    void Activate() { SetActive(true); }
    void Deactivate() { SetActive(false); }
    /// Changes to this menu, unless the sign-in buttons are locked.
    void InitMenu();
    static void OnSettingsButtonPressed();

protected:
    LobbyMenu(LobbyManager &lobby, LobbyView kind);

    void OnShown() override;

    LobbyManager &lobby;
    /// They pop in one after the other.
    std::vector<Widget *> transformsToAnimate{&panel};

private:
    Routine<> PopIn();
};
