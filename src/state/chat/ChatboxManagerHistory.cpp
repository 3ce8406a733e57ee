/*
 * Merges the chat history into the existing tabs after authentication. InitializePublicChatHistory
 * requests the public channels from the web API, takes the private clan messages from the
 * authentication message, and hands each list to InsertHistory. These calls fill one shared set of
 * ids, which must be complete before seenMessages is updated and pruned.
 */
#include <algorithm>
#include <ranges>

#include "base/Log.h"
#include "state/chat/ChatApiManager.h"
#include "state/chat/ChatText.h"
#include "state/chat/ChatboxManager.h"
#include "state/player/PlayerData.h"

Routine<> ChatboxManager::InitializePublicChatHistory(AuthenticationCompleteMessage message)
{
    isLoadingHistory = true;
    for (auto &tab : tabs)
        if (tab.IsPrivate())
            for (auto &line : tab.Lines)
                line.Source = ChatSource::PreviousConnection;
    std::vector<ChannelId> disabled;
    for (const auto &channel : PublicChannels)
        if (PlayerData::Instance().ToggleableSettings.ChannelIsDisabled(channel.Channel))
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
            InsertHistory(channel.Channel, (*recent.*channel.HistoryMember).value_or(Messages()), ids);
        InsertHistory(ChannelId::clan_private, message.GuildChatHistoryMessages, ids);
        // A failed download returns earlier, so the flag stays set and the next successful load
        // still counts as the first.
        if (std::exchange(isFirstChat, false))
            seenMessages.SaveAsRead({ids.begin(), ids.end()});
        seenMessages.Prune(ids);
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
    const auto &blocked = PlayerData::Instance().ToggleableSettings.BlockedPlayers;
    // The lists arrive newest first, so they are walked backwards to insert the oldest message
    // first.
    for (const auto &message : messages | std::views::reverse) {
        const auto text = Filtered(message.Message);
        // The id is recorded before the block and duplicate checks. Messages that are not inserted
        // therefore still count as loaded history, and Prune keeps their ids.
        ids.insert(ChatText::SeenId(text));
        if (std::ranges::count(blocked, message.Sender) == 0 &&
            !tab->TryMatchDuplicate(text, ChatSource::Connection))
            Insert(*tab, {.Text = text,
                          .Sender = message.Sender,
                          .GameMode = GameMode(message.GameMode),
                          .IsPremium = message.Premium,
                          .IsPremiumPlus = message.Gilded,
                          .Source = ChatSource::History});
    }
    if (IsVisible(*tab))
        SaveAsSeen(*tab);
}
