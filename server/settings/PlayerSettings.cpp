#include "server/settings/PlayerSettings.h"

#include "messages/ItemMessages.h"

void ServePlayerSettings(GameLink &link)
{
    link.Handle<SetPlayerSettingMessage>([](auto &session, const auto &request) {
        if (!MembersOf<PlayerToggleableSetting>().Name(int(request.Setting)).empty())
            session.Player->Settings.Set(request.Setting, request.Value);
    });
}
