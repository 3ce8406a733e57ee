#include "screens/settings/ISettingsPopupTab.h"

#include "engine/Scenes.h"
#include "session/NetworkClient.h"

bool ISettingsPopupTab::IsInGame()
{
    // Also checks the scene, because the client is already connected while a new player chooses a game mode
    // in the lobby.
    return NetworkClient::IsConnected() && Scenes::ActiveScene() == "Game";
}
