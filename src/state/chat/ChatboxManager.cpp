/*
 * Holds the chat window's tabs and routes incoming messages, drafts and unread marks to them. Chat
 * server events enter through the subscriptions in the constructor; a message is filtered, checked
 * for duplicates, and stored by `Insert`, which also decides whether the tab becomes unread.
 * `active` points to an element of `tabs`, so it must be moved away before that element is
 * removed. Sent texts wait in `sentDrafts` until the server echoes or rejects them.
 * `OnTabsChanged` and `OnLinesChanged` tell listeners what to refresh.
 */
#include "state/chat/ChatboxManager.h"

#include <algorithm>

#include "base/ProfanityFilter.h"
#include "data/settings/SettingsManager.h"
#include "engine/LocalizationManager.h"
#include "engine/PersistentData.h"
#include "state/chat/ChatText.h"
#include "state/chat/NetworkClientChatService.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"

namespace
{
const PlayerToggleableSettings &ChatSettings()
{
    return PlayerData::Instance().ToggleableSettings;
}
} // namespace

ChatboxManager::ChatboxManager()
{
    PersistentData::Delete("UnreadWhispers"); // Earlier versions saved private messages there.
    // The tabs must exist before the welcome message, which goes into the first one. The first tab
    // created also becomes the active one.
    for (const auto channel : DefaultChannels)
        SetupChannel(channel);
    AddWelcomeMessage();
    // Called once directly, because the subscription below reports only later changes of clan.
    OnClanChanged();
    Subscribe(GuildManager::OnGuildJoinedOrLeft, [this] { OnClanChanged(); });
    Subscribe(PlayerBlocks::OnPlayerBlocked,
              [this](const std::string &username) { HideMessagesOf(username); });
    Subscribe(PlayerToggleableSettings::OnChatChannelChanged, [this] {
        // Disabling a channel clears its unread mark. Enabling it again does not bring the mark
        // back.
        for (auto &tab : tabs)
            tab.HasUnread = tab.HasUnread && IsSelectable(tab);
        OnTabsChanged();
    });
    Subscribe(BaseHardPopup::OnOpenPopup, [this](HardPopup popup) {
        if (popup == HardPopup::ChatboxPopup)
            MarkAsRead(*active);
    });
    Subscribe(NetworkClientChatService::OnReceiveChatboxMessage,
              [this](const auto &message) { ReceiveChatboxMessage(message); });
    Subscribe(NetworkClientChatService::OnReceivePrivateMessage,
              [this](const auto &message) { ReceivePrivateMessage(message); });
    Subscribe(NetworkClientChatService::OnMessageRejected, [this] { RestoreDraft(); });
    Subscribe(NetworkClientChatService::OnDisconnectedFromChatServer, [this] { OnConnectionLost(); });
    Subscribe(NetworkClientChatService::OnConnectedAndAuthenticated,
              [this](const auto &message) { historyRoutine.Start(InitializePublicChatHistory(message)); });
}

// With an empty `username`, returns the first tab of the channel. For private messages that is an
// arbitrary chat, so callers that need a certain one must pass a name. Returns `nullptr` if there
// is no match.
ChatTab *ChatboxManager::GetChannelEntry(ChannelId channel, std::string_view username)
{
    const auto found = std::ranges::find_if(tabs, [&](const ChatTab &tab) {
        return tab.Channel == channel && (username.empty() || tab.OtherPlayerUsername == username);
    });
    return found == tabs.end() ? nullptr : &*found;
}

bool ChatboxManager::IsSelectable(const ChatTab &tab)
{
    return !ChatSettings().ChannelIsDisabled(tab.Channel);
}

bool ChatboxManager::HasUnreadMessages() const
{
    return std::ranges::any_of(tabs, &ChatTab::HasUnread);
}

// Counts chats, not messages: five unread messages from one player count as 1.
int ChatboxManager::CountUnreadPrivateChats() const
{
    return int(std::ranges::count_if(tabs, [](const auto &tab) { return tab.IsPrivate() && tab.HasUnread; }));
}

bool ChatboxManager::IsLoading() const
{
    return isLoadingHistory || NetworkClientChatService::Instance().IsConnecting();
}

// Does nothing if the tab already exists, so it can be called for each incoming message. A private
// tab without a name is refused.
void ChatboxManager::SetupChannel(ChannelId channel, const std::string &username)
{
    if (GetChannelEntry(channel, username) || (channel == ChannelId::privatemessage && username.empty()))
        return;
    auto &tab = tabs.emplace_back(ChatTab{.Channel = channel, .OtherPlayerUsername = username});
    if (!active)
        active = &tab;
    OnTabsChanged();
}

void ChatboxManager::RemoveChatChannel(ChannelId channel)
{
    auto *tab = GetChannelEntry(channel);
    // Private tabs are excluded because the lookup had no username and may have found any of them.
    if (tab && !tab->IsPrivate())
        Remove(*tab);
}

void ChatboxManager::LeavePrivateChat(std::string_view username)
{
    if (auto *tab = GetChannelEntry(ChannelId::privatemessage, username); tab && !username.empty()) {
        // Leaves the tab before removing it, so that `Remove` does not treat it as the active one.
        // This switches to the general channel even if another tab was active.
        Select(ChannelId::general);
        Remove(*tab);
    }
}

void ChatboxManager::Remove(ChatTab &tab)
{
    // Selects another tab before erasing, because `active` would otherwise point to a destroyed
    // element.
    if (active == &tab) {
        OnRemovingActiveChannel();
        Select(ChannelId::general);
    }
    std::erase_if(tabs, [&](const ChatTab &candidate) { return &candidate == &tab; });
    OnTabsChanged();
}

// Keeps the current tab if the requested one does not exist.
void ChatboxManager::Select(ChannelId channel, std::string_view username)
{
    if (auto *tab = GetChannelEntry(channel, username))
        MarkAsRead(*(active = tab));
}

void ChatboxManager::SelectPrivateChatByUsername(std::string_view username)
{
    // An empty name would match the first private chat.
    if (!username.empty())
        Select(ChannelId::privatemessage, username);
}

/// Removes the tab's unread mark if the player can see the tab. Keeps the mark while the chat window is
/// closed.
void ChatboxManager::MarkAsRead(ChatTab &tab)
{
    if (IsVisible(tab)) {
        tab.HasUnread = false;
        SaveAsSeen(tab);
    }
    OnTabsChanged();
}

void ChatboxManager::OpenChat()
{
    NetworkClientChatService::Instance().Connect(true);
}

void ChatboxManager::OpenPrivateChat(const std::string &username)
{
    // The tab must exist before it can be selected.
    Instance().SetupChannel(ChannelId::privatemessage, username);
    Instance().SelectPrivateChatByUsername(username);
    OpenChat();
}

// Empties the active tab's draft but keeps a copy with its tab's key. Copies are removed oldest
// first, which relies on the server answering in the order of sending.
void ChatboxManager::ClearDraftBeforeSending()
{
    sentDrafts.push_back({active->Channel, active->OtherPlayerUsername, std::exchange(active->Draft, "")});
    OnTabsChanged();
}

void ChatboxManager::RestoreDraft()
{
    if (sentDrafts.empty())
        return;
    const auto line = std::move(sentDrafts.front());
    sentDrafts.pop_front();
    // Text typed in the meantime has priority: if the tab's draft is not empty, the returned text
    // is discarded. The same applies if the tab is gone.
    if (auto *tab = GetChannelEntry(line.Channel, line.OtherPlayerUsername); tab && tab->Draft.empty()) {
        tab->Draft = line.Text;
        OnTabsChanged();
    }
}

/// Restores unsent messages as drafts, and clears the channels. The next connection loads their history
/// again.
void ChatboxManager::OnConnectionLost()
{
    // Ends because each call removes one entry. If "a" and "b" were both waiting in one tab, "a"
    // becomes the draft and "b" is discarded.
    while (!sentDrafts.empty())
        RestoreDraft();
    // Stops the routine before clearing the tabs, so that it cannot add old history to them
    // afterwards.
    historyRoutine.Stop();
    // Reset here so that `IsLoading` does not go on reporting a load that was stopped.
    isLoadingHistory = false;
    for (auto &tab : tabs)
        if (!tab.IsPrivate()) {
            tab.Lines.clear();
            tab.HasUnread = false;
            OnLinesChanged(tab);
        }
    // Clearing the channels has also removed the welcome message.
    AddWelcomeMessage();
    OnTabsChanged();
}

// The clan tab exists only for a clan that is not an ironman clan. Repeated calls are harmless,
// because adding an existing tab or removing an absent one does nothing.
void ChatboxManager::OnClanChanged()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (guild && !guild->IsIronmanClan())
        SetupChannel(ChannelId::clan_private);
    else
        RemoveChatChannel(ChannelId::clan_private);
}

void ChatboxManager::HideMessagesOf(const std::string &username)
{
    for (auto &tab : tabs)
        if (!tab.IsPrivate() &&
            std::erase_if(tab.Lines, [&](const ChatLine &line) { return line.Sender == username; }) > 0) {
            // The mark may have come from the removed lines, so it stays only if a remaining line
            // is still unread.
            tab.HasUnread = tab.HasUnread && std::ranges::any_of(tab.Lines, [&](const ChatLine &line) {
                                return IsUnread(line);
                            });
            OnLinesChanged(tab);
        }
    // Private messages stay in their tab, but count as read.
    if (auto *tab = GetChannelEntry(ChannelId::privatemessage, username))
        tab->HasUnread = false;
    OnTabsChanged();
}

void ChatboxManager::ReceiveChatboxMessage(const ChatboxMessage &message)
{
    // The echo of an own message confirms the oldest sent draft. This comes before the tab check,
    // so the draft is confirmed even if the tab no longer exists.
    if (PlayerData::IsOwnName(message.Sender) && !sentDrafts.empty())
        sentDrafts.pop_front();
    auto *tab = GetChannelEntry(ChannelId(message.ChannelId));
    if (!tab || tab->IsPrivate())
        return;
    // Filters before comparing, because the lines in the tab hold filtered text.
    const auto text = Filtered(message.Message);
    if (tab->TryMatchDuplicate(text, ChatSource::History))
        return;
    Insert(*tab, {.Text = text,
                  .Sender = message.Sender.value_or(""),
                  .GameMode = GameMode(message.GameMode),
                  .IsPremium = message.IsPremium,
                  .IsPremiumPlus = message.IsGilded,
                  .Source = isLoadingHistory ? ChatSource::Connection : ChatSource::Any});
    if (IsVisible(*tab))
        SaveAsSeen(*tab);
}

// Files the message under the other player, whoever wrote it: if the local player A writes to B,
// and B answers, both messages go to tab B.
void ChatboxManager::ReceivePrivateMessage(const ChatboxPrivateMessage &message)
{
    const auto sender = message.SendingPlayer.value_or("");
    const bool isFromLocalPlayer = PlayerData::IsOwnName(sender);
    if (isFromLocalPlayer && !sentDrafts.empty())
        sentDrafts.pop_front();
    const auto &otherPlayer = isFromLocalPlayer ? message.ReceivingPlayer : sender;
    // `SetupChannel` creates no tab without a name, and the lookup after it is dereferenced
    // without a check.
    if (otherPlayer.empty())
        return;
    SetupChannel(ChannelId::privatemessage, otherPlayer);
    auto &tab = *GetChannelEntry(ChannelId::privatemessage, otherPlayer);
    const auto text = Filtered(message.Message);
    // Skips a private message that the server repeats after reconnecting.
    if (tab.TryMatchDuplicate(text, ChatSource::PreviousConnection))
        return;
    Insert(tab, {.Text = text,
                 .Sender = sender,
                 .GameMode = message.GameMode,
                 .IsPremium = message.SendingPlayerIsPremium,
                 .IsPremiumPlus = message.SendingPlayerIsPremiumPlus,
                 .IsWhisper = true});
    if (IsVisible(tab))
        SaveAsSeen(tab);
    else if (!isFromLocalPlayer)
        OnUnreadPrivateMessage(sender);
}

std::string ChatboxManager::Filtered(const std::string &message)
{
    // Applied on arrival, so changing the setting does not alter lines already shown.
    return SettingsManager::IsProfanityFilterEnabled() ? ProfanityFilter::Mask(message) : message;
}

void ChatboxManager::Insert(ChatTab &tab, ChatLine line)
{
    line.Number = ++lastNumber;
    // Must be set before `IsUnread`, which looks up this id.
    line.SeenId = ChatText::SeenId(line.Text);
    if (!IsVisible(tab) && IsUnread(line))
        MarkAsUnread(tab);
    // Inserts the loaded history above messages that arrived while it was loading.
    const auto position = line.Source == ChatSource::History
                              ? std::ranges::find(tab.Lines, ChatSource::Connection, &ChatLine::Source)
                              : tab.Lines.end();
    // With the welcome message and a live message C in the tab, history H1 and H2 gives welcome,
    // H1, H2, C. If no line came from the connection, the history goes to the end.
    tab.Lines.insert(position, std::move(line));
    // One line is added per call, so removing one is enough to keep the limit: the 101st line
    // pushes out the oldest.
    if (tab.Lines.size() > ChatTab::MaxLines)
        tab.Lines.pop_front();
    OnLinesChanged(tab);
}

void ChatboxManager::AddWelcomeMessage()
{
    Insert(tabs.front(),
           {.Text = LocalizationManager::GetLocalizedValue("welcome_to_chat"), .IsSystem = true});
}

// A tab is visible only if it is the active one and the chat window is open. The window may not
// exist yet.
bool ChatboxManager::IsVisible(const ChatTab &tab) const
{
    const auto *window = PopupManager::Instance().GetPopup(HardPopup::ChatboxPopup);
    return &tab == active && window && window->IsOpen();
}

// System lines and own messages are never unread. A channel message is unread unless its id was
// saved as seen, or it is history loaded during the first chat.
bool ChatboxManager::IsUnread(const ChatLine &line) const
{
    // A private message always counts as new when it arrives, because the saved ids cannot distinguish it
    // from an old one with the same text.
    return !line.IsSystem && !PlayerData::IsOwnName(line.Sender) &&
           (line.IsWhisper || !(seenMessages.IsMessageSeen(line.SeenId) ||
                                (line.Source == ChatSource::History && isFirstChat)));
}

void ChatboxManager::MarkAsUnread(ChatTab &tab)
{
    // Returning early for a marked tab avoids a needless event. Disabled channels and channels
    // with notifications turned off get no mark.
    if (tab.HasUnread || !IsSelectable(tab) || ChatSettings().ChannelNotificationsAreDisabled(tab.Channel))
        return;
    tab.HasUnread = true;
    OnTabsChanged();
}

// Passes the ids of all lines in the tab, at most 100, including those saved before. Call it after
// `Insert`, so that the new line is included.
void ChatboxManager::SaveAsSeen(const ChatTab &tab)
{
    std::vector<std::string> ids;
    for (const auto &line : tab.Lines)
        ids.push_back(line.SeenId);
    seenMessages.SaveAsRead(ids);
}
