#pragma once

#include "ui/ViewModel.h"

class LobbyManager;

enum class LobbyView {
    MainMenu,
    Registration,
    NameRegistration,
    RecoverPassword,
    LoadingGame,
    ModeSelection
};

/// The base class of the lobby's menus. Only one menu is visible at a time.
class LobbyMenu : public ViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    WIDGET(panel)

public:
    const LobbyView Kind;

    void Activate() { SetActive(true); }
    void Deactivate() { SetActive(false); }
    /// Opens this menu, unless signing in is currently disabled.
    void InitMenu();
    static void OnSettingsButtonPressed();

protected:
    LobbyMenu(LobbyManager &lobby, LobbyView kind);

    void OnShown() override;

    LobbyManager &lobby;
    /// The widgets that appear one after the other when the menu opens.
    std::vector<Widget *> animatedWidgets{&panel};

private:
    Routine<> PopIn();
};
