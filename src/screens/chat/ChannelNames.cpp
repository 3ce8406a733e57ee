#include "screens/chat/ChannelNames.h"

#include "base/Enum.h"
#include "engine/LocalizationManager.h"
#include "state/chat/ChatTab.h"
#include "state/clan/GuildManager.h"

std::string ChannelNames::Of(ChannelId channel)
{
    return LocalizationManager::GetLocalizedValue(EnumName(channel));
}

std::string ChannelNames::Of(const ChatTab &tab)
{
    const auto *guild = GuildManager::FindOurGuild();
    if (tab.Channel == ChannelId::clan_private && guild)
        return guild->Name;
    return tab.IsPrivate() ? tab.OtherPlayerUsername : Of(tab.Channel);
}
