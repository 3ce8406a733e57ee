#include <algorithm>
#include <ranges>

#include "base/Log.h"
#include "state/chat/ChatApiManager.h"
#include "state/chat/ChatboxManager.h"
#include "state/player/PlayerData.h"

namespace
{
const PlayerToggleableSettings &Settings()
{
    return PlayerData::Instance().ToggleableSettings;
}
} // namespace

Routine<> ChatboxManager::InitializePublicChatHistory(AuthenticationCompleteMessage message)
{
    isLoadingHistory = true;
    liveTexts.clear();
    std::vector<ChannelId> disabled;
    for (const auto &channel : PublicChannels)
        if (Settings().ChannelIsDisabled(channel.Channel))
            disabled.push_back(channel.Channel);
    const auto recent = co_await ChatApiManager::GetPublicChatHistoryAsync(disabled);
    isLoadingHistory = false;
    if (!recent) {
        Log::Error("Failed to get chat history");
        co_return;
    }
    try {
        std::unordered_set<std::string> ids;
        for (const auto &channel : PublicChannels)
            InsertHistory(channel.Channel, (*recent.*channel.Lines).value_or(Messages()), ids);
        InsertHistory(ChannelId::clan_private, message.GuildChatHistoryMessages, ids);
        seen.Prune(ids);
    } catch (const std::exception &error) {
        Log::Error(std::string("Exception getting public chat history: ") + error.what());
    }
}

void ChatboxManager::InsertHistory(ChannelId channel, const Messages &messages,
                                   std::unordered_set<std::string> &ids)
{
    auto *tab = GetChannelEntry(channel);
    if (!tab)
        return;
    // What has come meanwhile stays at the bottom.
    const auto firstLive = std::ranges::find_if(tab->Lines, &ChatLine::IsLive);
    const std::vector<ChatLine> live(std::move_iterator(firstLive), std::move_iterator(tab->Lines.end()));
    tab->Lines.erase(firstLive, tab->Lines.end());
    for (const auto &message : messages | std::views::reverse)
        if (const auto *line = TakeOld(*tab, message))
            ids.insert(line->SeenId);
    for (auto line : live) {
        line.IsLive = false;
        Insert(*tab, std::move(line));
    }
    if (IsVisible(*tab))
        NoteAsSeen(*tab);
}

const ChatLine *ChatboxManager::TakeOld(ChatTab &tab, const MongoChatMessage &message)
{
    if (std::ranges::count(Settings().BlockedPlayers, message.Sender) > 0)
        return nullptr;
    if (const auto live = liveTexts.find(message.Message); live != liveTexts.end()) {
        liveTexts.erase(live);
        return nullptr;
    }
    return &Take(tab, {.ChannelId = std::uint8_t(tab.Channel),
                       .Message = message.Message,
                       .GameMode = std::uint8_t(message.GameMode),
                       .IsPremium = message.Premium,
                       .IsGilded = message.Gilded,
                       .Sender = message.Sender});
}
