#pragma once

#include <list>
#include <unordered_set>

#include "engine/ResponseWait.h"
#include "engine/SingleRoutine.h"
#include "messages/ChatMessages.h"
#include "state/SceneSingleton.h"
#include "state/chat/ChatTab.h"
#include "state/chat/ChatboxMessageSerialization.h"

/// The tabs of the chat window, with their messages, drafts and unread marks.
class ChatboxManager : public SceneSingleton<ChatboxManager>
{
public:
    /// The channels whose tabs always exist, in the order of the tabs.
    static constexpr ChannelId DefaultChannels[] = {ChannelId::general,   ChannelId::help,
                                                    ChannelId::trade,     ChannelId::clan_public,
                                                    ChannelId::combatlfg, ChannelId::raidlfg};

    /// Raised when a tab is added, removed, selected, enabled or disabled, and when its unread mark changes.
    static inline Event<> OnTabsChanged;
    static inline Event<const ChatTab &> OnLinesChanged;
    /// Raised before the selected tab is removed. Afterwards the general channel is selected.
    static inline Event<> OnRemovingActiveChannel;
    /// Raised when a private message arrives while its tab is hidden. Passes the sender's username.
    static inline Event<const std::string &> OnUnreadPrivateMessage;

    ChatboxManager();

    /// The tabs in the order in which they were added. A `ChatTab` keeps its address until it is removed.
    const std::list<ChatTab> &Tabs() const { return tabs; }
    const ChatTab &ActiveChannel() const { return *active; }
    /// Returns `nullptr` if the tab does not exist. For private messages, `username` selects the other
    /// player.
    ChatTab *GetChannelEntry(ChannelId channel, std::string_view username = "");
    /// Whether the player can select the tab. False for channels that the player has disabled.
    static bool IsSelectable(const ChatTab &tab);
    bool HasUnreadMessages() const;
    /// The number of players whose private messages are unread.
    int CountUnreadPrivateChats() const;
    /// Whether the client is connecting to the chat server or loading the history.
    bool IsLoading() const;

    /// Adds a tab if it does not exist yet. `username` is the other player, for private messages only.
    void SetupChannel(ChannelId channel, const std::string &username = "");
    void RemoveChatChannel(ChannelId channel);
    void Select(ChannelId channel, std::string_view username = "");
    void SelectPrivateChatByUsername(std::string_view username);
    void LeavePrivateChat(std::string_view username);

    /// Stores the text that the player has typed in the selected tab.
    void SaveDraft(const std::string &text) { active->Draft = text; }
    /// Clears the draft of the selected tab. If the message cannot be sent, the draft is restored, unless the
    /// player has typed a new one.
    void ClearDraftBeforeSending();

    /// Opens the chat window, and connects to the chat server first if necessary.
    static void OpenChat();
    /// Opens the chat window with the private messages between the local player and `username`.
    static void OpenPrivateChat(const std::string &username);

private:
    using Messages = std::vector<MongoChatMessage>;

    struct SentDraft {
        ChannelId Channel{};
        std::string OtherPlayerUsername;
        std::string Text;
        /// While this object exists, the player counts as waiting for the server's response. A popup with the
        /// response is then allowed to take the keyboard focus.
        std::shared_ptr<void> Waiting = ResponseWait::StartIfCausedByPlayer();
    };

    void RestoreDraft();
    void OnConnectionLost();
    void OnClanChanged();
    void HideMessagesOf(const std::string &username);

    void ReceiveChatboxMessage(const ChatboxMessage &message);
    void ReceivePrivateMessage(const ChatboxPrivateMessage &message);
    void Insert(ChatTab &tab, ChatLine line);
    void AddWelcomeMessage();

    Routine<> InitializePublicChatHistory(AuthenticationCompleteMessage message);
    /// Adds the loaded messages to the channel's tab. `messages` are sorted newest first. Also adds the id of
    /// each message to `ids`.
    void InsertHistory(ChannelId channel, const Messages &messages, std::unordered_set<std::string> &ids);

    void MarkAsRead(ChatTab &tab);
    bool IsVisible(const ChatTab &tab) const;
    /// Whether the message is from another player and the local player has not seen it yet.
    bool IsUnread(const ChatLine &line) const;
    void MarkAsUnread(ChatTab &tab);
    void SaveAsSeen(const ChatTab &tab);
    void Remove(ChatTab &tab);

    static std::string Filtered(const std::string &message);

    std::list<ChatTab> tabs;
    ChatTab *active = nullptr;
    int lastNumber = 0;
    std::deque<SentDraft> sentDrafts; ///< Not confirmed by the server yet, oldest first.
    ChatboxMessageSerialization seenMessages;
    /// Whether the chat is opened for the first time on this device. Then the loaded history does not count
    /// as unread.
    bool isFirstChat = seenMessages.IsEmpty();
    bool isLoadingHistory = false;
    SingleRoutine historyRoutine;
};
