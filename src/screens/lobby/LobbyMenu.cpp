/*
 * Gives the lobby's menus their common behaviour: they start hidden, open only when signing in is
 * possible, and on opening hide the tip and let their widgets pop in.
 */
#include "screens/lobby/LobbyMenu.h"

#include "screens/lobby/LobbyManager.h"
#include "screens/settings/SettingsPopup.h"
#include "ui/popups/OpenPopup.h"

namespace
{
constexpr double AnimTime = 0.2;
}

LobbyMenu::LobbyMenu(LobbyManager &lobby, LobbyView kind) : ViewModel(&lobby), Kind(kind), lobby(lobby)
{
    Deactivate();
}

void LobbyMenu::OnShown()
{
    lobby.tips.Deactivate();
    Start(PopIn());
}

void LobbyMenu::InitMenu()
{
    if (lobby.LoginUI.LoginButtonsAreReady())
        lobby.OnLobbyMenuOpened(*this);
}

void LobbyMenu::OnSettingsButtonPressed()
{
    Popups::Open<SettingsPopup>();
}

Routine<> LobbyMenu::PopIn()
{
    // All widgets shrink to nothing before the first wait, so later ones stay unseen until their
    // turn. Two widgets take 0.4 seconds in total.
    for (auto *element : animatedWidgets)
        element->SetScale(0);
    for (auto *element : animatedWidgets) {
        element->SetScale(1, AnimTime);
        co_await Clock::Seconds(AnimTime);
    }
}
