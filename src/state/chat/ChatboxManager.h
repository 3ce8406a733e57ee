#pragma once

#include <list>
#include <unordered_set>

#include "engine/ResponseWait.h"
#include "engine/RoutineSlot.h"
#include "messages/ChatMessages.h"
#include "state/SceneSingleton.h"
#include "state/chat/ChatTab.h"
#include "state/chat/ChatboxMessageSerialization.h"
#include "state/chat/UnreadWhispers.h"

/// The player's chat tabs with their messages, the selected tab and unread marks. Shown by the chat window.
class ChatboxManager : public SceneSingleton<ChatboxManager>
{
public:
    /// The channels that always have a tab, in the order of the tabs.
    static constexpr ChannelId DefaultChannels[] = {ChannelId::general,   ChannelId::help,
                                                    ChannelId::trade,     ChannelId::clan_public,
                                                    ChannelId::combatlfg, ChannelId::raidlfg};

    /// Raised when a tab was added, removed, selected, marked, read, enabled or disabled.
    static inline Event<> OnTabsChanged;
    static inline Event<const ChatTab &> OnLinesChanged;
    /// Raised before the selected tab is removed. The general channel is selected instead.
    static inline Event<> OnLosingActiveChannel;
    /// Raised when a private message arrives that the player does not see. Passes the sender's username.
    static inline Event<const std::string &> OnUnreadPrivateMessage;

    ChatboxManager();

    /// In the order in which they were added. A `ChatTab` keeps its address until it is removed.
    const std::list<ChatTab> &Tabs() const { return tabs; }
    const ChatTab &ActiveChannel() const { return *active; }
    /// Returns `nullptr` if there is no such tab. Without a username, returns the first tab of the channel.
    ChatTab *GetChannelEntry(ChannelId channel, std::string_view username = "");
    /// Whether the tab can be selected. False for channels that the player has disabled.
    static bool IsOffered(const ChatTab &tab);
    bool HasUnreadMessages() const;
    /// The number of players whose private messages are unread.
    int CountUnreadPrivateChats() const;
    /// Whether the chat is connecting or the history is loading.
    bool IsLoading() const;

    /// Adds a tab, unless it already exists. Private messages need the other player's username.
    void SetupChannel(ChannelId channel, const std::string &username = "");
    void RemoveChatChannel(ChannelId channel);
    void Select(ChannelId channel, std::string_view username = "");
    void SelectPrivateChatByUsername(std::string_view username);
    void LeavePrivateChat(std::string_view username);

    /// Stores the text typed in the selected tab.
    void SaveDraft(const std::string &text) { active->Draft = text; }
    /// Clears the draft of the selected tab because it is being sent. The draft is restored if the server
    /// rejects it or the connection is lost first, unless the player has typed something else by then.
    void SendDraft();

    /// Connects if necessary; the window opens when the connection is ready. Selects the newest unread
    /// private messages, otherwise `channel`, otherwise the last selected tab.
    static void OpenChat(ChannelId channel = {});
    /// Opens the chat with the private messages of this player.
    static void OpenPrivateChat(const std::string &username);

private:
    using Messages = std::vector<MongoChatMessage>;

    struct SentLine {
        ChannelId Channel{};
        std::string OtherPlayerUsername;
        std::string Text;
        /// Lets Enter close an error popup about this message.
        std::shared_ptr<void> Waiting = ResponseWait::OnRequest();
    };

    void RestoreDraft();
    void OnConnectionLost();
    void OnClanChanged();
    void HideMessagesOf(const std::string &username);
    void MarkWhispersAsRead(const std::string &username);
    /// Returns `nullptr` if there are no unread private messages.
    const ChatTab *FindUnreadWhispers() const;

    void ReceiveChatboxMessage(const ChatboxMessage &message);
    void ReceivePrivateMessage(const ChatboxPrivateMessage &message);
    void Insert(ChatTab &tab, ChatLine line);
    void AddWelcomeMessage();

    Routine<> InitializePublicChatHistory(AuthenticationCompleteMessage message);
    /// `messages` are sorted newest first. Adds the ids of all messages to `ids`.
    void InsertHistory(ChannelId channel, const Messages &messages, std::unordered_set<std::string> &ids);

    void MarkAsRead(ChatTab &tab);
    bool IsVisible(const ChatTab &tab) const;
    /// Whether the message is from another player and was not seen yet.
    bool IsUnread(const ChatLine &line) const;
    void Mark(ChatTab &tab);
    void SaveAsSeen(const ChatTab &tab);
    void Remove(ChatTab &tab);

    static std::string Filtered(const std::string &message);

    std::list<ChatTab> tabs;
    ChatTab *active = nullptr;
    int lastNumber = 0;
    std::deque<SentLine> sentDrafts; ///< The server responds in the same order.
    ChatboxMessageSerialization seen;
    /// On a device without saved history, older messages do not count as unread.
    bool isFirstVisit = seen.IsEmpty();
    UnreadWhispers unread;
    bool isLoadingHistory = false;
    RoutineSlot history;
};
