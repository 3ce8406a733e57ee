#include "screens/settings/ISettingsPopupTab.h"

#include "engine/Scenes.h"
#include "session/NetworkClient.h"

bool ISettingsPopupTab::IsInGame()
{
    // While a mode is chosen the link is up already, but there is no player yet.
    return NetworkClient::IsConnected() && Scenes::ActiveScene() == "Game";
}
