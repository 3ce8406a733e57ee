#include "server/settings/PlayerSettings.h"

#include "messages/ItemMessages.h"

void AddPlayerSettingHandlers(GameServer &gameServer)
{
    gameServer.Handle<SetPlayerSettingMessage>([](auto &session, const auto &request) {
        if (!MembersOf<PlayerToggleableSetting>().Name(int(request.Setting)).empty())
            session.Player->Settings.Set(request.Setting, request.Value);
    });
}
