#include "screens/settings/ISettingsPopupTab.h"

#include "engine/Scenes.h"
#include "session/NetworkClient.h"

bool ISettingsPopupTab::IsInGame()
{
    // While a new player chooses a game mode in the lobby, the client is already connected.
    return NetworkClient::IsConnected() && Scenes::ActiveScene() == "Game";
}
