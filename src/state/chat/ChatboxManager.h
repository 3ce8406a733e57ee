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

/// The player's conversations: their lines, which one he has chosen, and which have something new for him.
/// The chat window shows them.
class ChatboxManager : public SceneSingleton<ChatboxManager>
{
public:
    /// Those that every chat begins with, in the order of their tabs.
    static constexpr ChannelId DefaultChannels[] = {ChannelId::general,   ChannelId::help,
                                                    ChannelId::trade,     ChannelId::clan_public,
                                                    ChannelId::combatlfg, ChannelId::raidlfg};

    /// Tabs have come or gone, or one is chosen, marked, read, or switched on or off.
    static inline Event<> OnTabsChanged;
    static inline Event<const ChatTab &> OnLinesChanged;
    /// The open tab goes, whatever the player does there. General takes its place.
    static inline Event<> OnLosingActiveChannel;
    /// Somebody whispers, and the player does not see it.
    static inline Event<const std::string &> OnUnseenWhisper;

    ChatboxManager();

    /// In the order in which they came. A tab stays in its place in memory until it is removed.
    const std::list<ChatTab> &Tabs() const { return tabs; }
    const ChatTab &ActiveChannel() const { return *active; }
    /// Null when there is none. Without a name it is the channel's first tab.
    ChatTab *GetChannelEntry(ChannelId channel, std::string_view username = "");
    /// A channel that the player has switched off has no tab to choose.
    static bool IsOffered(const ChatTab &tab);
    bool HasUnreadMessages() const;
    /// How many players have whispered something that waits to be read.
    int CountWhisperers() const;
    /// The link is being made, or the history is on its way.
    bool IsLoading() const;

    /// Adds a tab unless it is there. Whispers need the name of the other player.
    void SetupChannel(ChannelId channel, const std::string &username = "");
    void RemoveChatChannel(ChannelId channel);
    void Select(ChannelId channel, std::string_view username = "");
    void SelectPrivateChatByUsername(std::string_view username);
    void LeavePrivateChat(std::string_view username);

    /// Of the open tab.
    void SaveDraft(const std::string &text) { active->Draft = text; }
    /// The draft of the open tab is on its way. It comes back when the server refuses it, or when the link
    /// ends before it was said, unless something else is written there by then.
    void SendDraft();

    /// Connects if need be. The window opens when the link is ready: at the newest whisper that waits to be
    /// read, else at that channel if the player has it, else where he left it.
    static void OpenChat(ChannelId channel = {});
    /// At the whispers with that player.
    static void OpenPrivateChat(const std::string &username);

private:
    using Messages = std::vector<MongoChatMessage>;

    struct SentLine {
        ChannelId Channel{};
        std::string OtherPlayerUsername;
        std::string Text;
        std::shared_ptr<void> Waiting = ResponseWait::OnRequest(); ///< so that Enter closes what says why not
    };

    void GiveBackDraft();
    void OnLinkLost();
    void OnClanChanged();
    void HideLinesOf(const std::string &username);
    void ForgetWhispersOf(const std::string &username);
    /// Null when there are none.
    const ChatTab *FindUnreadWhispers() const;

    void ReceiveChatboxMessage(const ChatboxMessage &message);
    void ReceivePrivateMessage(const ChatboxPrivateMessage &message);
    void Insert(ChatTab &tab, ChatLine line);
    void Welcome();

    Routine<> InitializePublicChatHistory(AuthenticationCompleteMessage message);
    /// The newest message comes first. Adds the ids of all.
    void InsertHistory(ChannelId channel, const Messages &messages, std::unordered_set<std::string> &ids);

    void Read(ChatTab &tab);
    bool IsVisible(const ChatTab &tab) const;
    /// Somebody else has written it, and the player has not seen it.
    bool IsNews(const ChatLine &line) const;
    void Mark(ChatTab &tab);
    void NoteAsSeen(const ChatTab &tab);
    void Remove(ChatTab &tab);

    static std::string Filtered(const std::string &message);

    std::list<ChatTab> tabs;
    ChatTab *active = nullptr;
    int lastNumber = 0;
    std::deque<SentLine> unanswered; ///< the server answers each in turn
    ChatboxMessageSerialization seen;
    /// No history has come to this device yet: what was said before is old to whoever sees it first.
    bool isFirstVisit = seen.IsEmpty();
    UnreadWhispers unread;
    bool isLoadingHistory = false;
    RoutineSlot history;
};
