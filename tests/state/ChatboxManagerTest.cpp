/*
 * Checks which chat tabs exist, what they hold and when they are marked as unread. Messages enter
 * through the handlers of NetworkClientChatService, as if the server had sent them, and the
 * results are read from the game's ChatboxManager. The player is Ann, so messages from her count
 * as her own. Six tabs exist after a plain sign-in, and the tab counts below build on that. Ids of
 * seen messages live in a file that outlasts a sign-in, which is why tests delete or write it
 * first.
 */
#include "state/chat/ChatboxManager.h"

#include "data/clan/Guild.h"
#include "engine/PersistentData.h"
#include "state/chat/ChatText.h"
#include "state/chat/NetworkClientChatService.h"
#include "tests/state/PlayerTest.h"

namespace
{
/// These tests have no chat window, so all received messages are unread.
class ChatboxManagerTest : public PlayerTest
{
protected:
    ChatboxManagerTest()
    {
        // Has to happen before signing in, so that ids left by another test cannot mark new
        // messages as seen.
        PersistentData::Delete("seenMessages.txt");
        SignIn();
    }

    static void ReceiveMessage(const std::string &text, ChannelId channel = ChannelId::trade,
                               std::string sender = "Bo")
    {
        // Members are initialized in the order written, so `sender` is still intact when the text
        // is built and is moved only afterwards.
        NetworkClientChatService::OnReceiveChatboxMessage({.ChannelId = std::uint8_t(channel),
                                                           .Message = "[08:00:01] " + sender + ": " + text,
                                                           .Sender = std::move(sender)});
    }
    static void ReceiveWhisper(const std::string &from, const std::string &to)
    {
        NetworkClientChatService::OnReceivePrivateMessage(
            {.SendingPlayer = from, .ReceivingPlayer = to, .Message = "psst"});
    }
    ChatboxManager &Chat() { return game->chat; }
    // The tab must exist, because the entry is used without a check.
    bool HasUnread(ChannelId channel) { return Chat().GetChannelEntry(channel)->HasUnread; }
    void Set(ChannelId channel, bool enabled, bool notifies)
    {
        game->player.ToggleableSettings.DeserializeChannelSettings({{int(channel), enabled, notifies}}, {});
    }
};
} // namespace

TEST_F(ChatboxManagerTest, MarksTabsWithUnreadMessages)
{
    ReceiveMessage("mine", ChannelId::trade, "Ann");
    EXPECT_FALSE(Chat().HasUnreadMessages());
    // The tab stays visible but does not notify, so its message must not leave a mark.
    Set(ChannelId::help, true, false);
    ReceiveMessage("silenced", ChannelId::help);
    EXPECT_FALSE(Chat().HasUnreadMessages());
    ReceiveMessage("no such tab", ChannelId::raid);
    // A message for a channel without a tab does not create one.
    EXPECT_EQ(Chat().Tabs().size(), 6u);

    ReceiveMessage("new");
    EXPECT_TRUE(HasUnread(ChannelId::trade));
    Set(ChannelId::trade, false, false);
    EXPECT_FALSE(Chat().HasUnreadMessages()) << "a mark on a hidden tab could not be removed";

    Chat().SetupChannel(ChannelId::raid);
    // Repeated on purpose: a second setup must not add a second tab. Six tabs plus raid and the
    // chat with Bo make the 8 below.
    Chat().SetupChannel(ChannelId::raid);
    ReceiveMessage("to arms", ChannelId::raid);
    ReceiveWhisper("Bo", "Ann");
    EXPECT_EQ(Chat().Tabs().size(), 8u);
    Chat().RemoveChatChannel(ChannelId::raid);
    EXPECT_TRUE(Chat().HasUnreadMessages()) << "the private message is still unread";
    Chat().LeavePrivateChat("Bo");
    EXPECT_FALSE(Chat().HasUnreadMessages());
}

TEST_F(ChatboxManagerTest, KeepsTheMarkOfASelectedTabWhileTheWindowIsClosed)
{
    Chat().SetupChannel(ChannelId::raid);
    Chat().Select(ChannelId::raid);
    ReceiveMessage("good evening", ChannelId::general);
    // Removing the selected tab falls back to the general one. That alone must not count as
    // reading it, since no window shows its lines.
    Chat().RemoveChatChannel(ChannelId::raid);
    EXPECT_EQ(Chat().ActiveChannel().Channel, ChannelId::general);
    EXPECT_TRUE(HasUnread(ChannelId::general));
}

TEST_F(ChatboxManagerTest, MarksAPrivateMessageWithTheSameTextAsASeenOne)
{
    // The stored id has neither name nor time, only the hash of the text. A private message with
    // the same words must still be unread.
    PersistentData::Write("seenMessages.txt", ChatText::SeenId("psst") + '\n');
    SignIn();
    ReceiveWhisper("Bo", "Ann");
    EXPECT_TRUE(Chat().HasUnreadMessages());
}

TEST_F(ChatboxManagerTest, HidesMessagesOfABlockedPlayer)
{
    const std::string name = "Shit"; // The profanity filter changes this name in the displayed text.
    ReceiveMessage("one", ChannelId::trade, name);
    ReceiveMessage("two", ChannelId::help, name);
    ReceiveMessage("three", ChannelId::help);
    ReceiveWhisper(name, "Ann");
    // Blocking has to match the sender's real name, not the displayed one. It removes the lines
    // already received, and a mark stays only where another player's message is left, as in the
    // help tab.
    PlayerBlocks::OnPlayerBlocked(name);
    EXPECT_TRUE(Chat().GetChannelEntry(ChannelId::trade)->Lines.empty());
    EXPECT_FALSE(HasUnread(ChannelId::trade)) << "no unread message is left in the tab";
    EXPECT_EQ(Chat().GetChannelEntry(ChannelId::help)->Lines.size(), 1u);
    EXPECT_TRUE(HasUnread(ChannelId::help));
    EXPECT_EQ(Chat().CountUnreadPrivateChats(), 0);
}

TEST_F(ChatboxManagerTest, KeepsTheNewestMessagesOfATab)
{
    // Sends 0 to 100, one more than a tab keeps, so only the oldest line, 0, is dropped.
    for (int i = 0; i < 101; ++i)
        ReceiveMessage(std::to_string(i));
    const auto &lines = Chat().GetChannelEntry(ChannelId::trade)->Lines;
    EXPECT_EQ(lines.size(), 100u);
    EXPECT_EQ(lines.front().Text, "[08:00:01] Bo: 1");
}

TEST_F(ChatboxManagerTest, GroupsPrivateMessagesByTheOtherPlayer)
{
    RecordEvents("whisper", ChatboxManager::OnUnreadPrivateMessage);
    // Ann's own message opens the chat with Bo but raises no event. Bo's answer joins it in the
    // same tab, which gives two lines.
    ReceiveWhisper("Ann", "Bo");
    EXPECT_EQ(TakeEvents(), "");
    ReceiveWhisper("Bo", "Ann");
    EXPECT_EQ(TakeEvents(), "whisper Bo");
    EXPECT_EQ(Chat().GetChannelEntry(ChannelId::privatemessage, "Bo")->Lines.size(), 2u);
    // A message without a sender adds no tab: the count stays at six plus Bo.
    ReceiveWhisper("", "Ann");
    EXPECT_EQ(Chat().Tabs().size(), 7u);
    EXPECT_EQ(Chat().ActiveChannel().Channel, ChannelId::general);

    Chat().SelectPrivateChatByUsername("Bo");
    Chat().SetupChannel(ChannelId::combatteam);
    // Removing a tab that is not selected must leave the selection alone. Only leaving Bo's chat
    // moves it to the general tab.
    Chat().RemoveChatChannel(ChannelId::combatteam);
    EXPECT_EQ(Chat().ActiveChannel().OtherPlayerUsername, "Bo");
    Chat().LeavePrivateChat("Bo");
    EXPECT_EQ(Chat().ActiveChannel().Channel, ChannelId::general);
}

TEST_F(ChatboxManagerTest, ClearsOnlyChannelsWhenTheConnectionIsLost)
{
    ReceiveMessage("gone");
    ReceiveWhisper("Bo", "Ann");
    // Channel lines and their marks go with the connection, but the private chat keeps its line.
    NetworkClientChatService::OnDisconnectedFromChatServer();
    EXPECT_TRUE(Chat().GetChannelEntry(ChannelId::trade)->Lines.empty());
    EXPECT_FALSE(HasUnread(ChannelId::trade));
    EXPECT_EQ(Chat().GetChannelEntry(ChannelId::general)->Lines.size(), 1u);
    EXPECT_EQ(Chat().GetChannelEntry(ChannelId::privatemessage, "Bo")->Lines.size(), 1u);
}

/// After reconnecting, the server repeats private messages that may not have arrived.
TEST_F(ChatboxManagerTest, ShowsAPrivateMessageOnceIfItIsSentAgainAfterReconnecting)
{
    const auto count = [this] {
        return Chat().GetChannelEntry(ChannelId::privatemessage, "Bo")->Lines.size();
    };
    ReceiveWhisper("Bo", "Ann");
    // From here, one message equal to an earlier one counts as its repetition. The first copy
    // below uses that up, so the next copy is new.
    NetworkClientChatService::OnConnectedAndAuthenticated({});
    ReceiveWhisper("Bo", "Ann");
    EXPECT_EQ(count(), 1u);
    ReceiveWhisper("Bo", "Ann");
    EXPECT_EQ(count(), 2u) << "the same text was sent a second time";
}

TEST_F(ChatboxManagerTest, SavesNoPrivateMessages)
{
    const auto fileOfEarlierVersions = "UnreadWhispers/Ann.json";
    PersistentData::Write(fileOfEarlierVersions, R"([{"SendingPlayer":"Bo","Message":"psst"}])");
    ReceiveWhisper("Bo", "Ann");
    // Signing in again neither loads the file nor keeps it: no private tab appears and the file is
    // gone.
    SignIn();
    EXPECT_FALSE(Chat().GetChannelEntry(ChannelId::privatemessage));
    EXPECT_FALSE(PersistentData::Read(fileOfEarlierVersions));
}

TEST_F(ChatboxManagerTest, RestoresTheDraftOfARejectedMessage)
{
    // Clearing empties the input but keeps the text as waiting for an answer, so that it can
    // return if the server refuses it.
    const auto send = [&](const std::string &text) {
        Chat().SaveDraft(text);
        Chat().ClearDraftBeforeSending();
        EXPECT_EQ(Chat().ActiveChannel().Draft, "");
    };
    send("said");
    send("refused");
    // The server's echo of Ann's message confirms "said". The rejection that follows therefore
    // concerns "refused", the next text still waiting.
    ReceiveMessage("said", ChannelId::general, "Ann");
    NetworkClientChatService::OnMessageRejected();
    EXPECT_EQ(Chat().ActiveChannel().Draft, "refused");
    Chat().SetupChannel(ChannelId::raid);
    Chat().Select(ChannelId::raid);
    send("lost with the link");
    // A lost connection gives no answer, so the waiting text returns to its tab as a draft.
    NetworkClientChatService::OnDisconnectedFromChatServer();
    EXPECT_EQ(Chat().ActiveChannel().Draft, "lost with the link");
    send("to those who were there");
    // The waiting text disappears with its tab. The rejection below must not put it into the
    // general tab, whose draft stays as it was.
    Chat().RemoveChatChannel(ChannelId::raid);
    NetworkClientChatService::OnMessageRejected();
    EXPECT_EQ(Chat().ActiveChannel().Draft, "refused") << "drafts return only to their own tab";
}

TEST_F(ChatboxManagerTest, HasATabForAClanUnlessItIsAnIronmanClan)
{
    // The clan's tab is the seventh. The mode comes from the member entry in the snapshot, and an
    // ironman clan gets none.
    for (const auto &[mode, tabs] : {std::pair(GameMode::Default, 7u), {GameMode::Ironman, 6u}}) {
        auto snapshot = Snapshot(sample);
        snapshot.GuildName = "Gulls";
        snapshot.Members = {{"Ann", {.GameMode = mode}}};
        SignIn(snapshot);
        EXPECT_EQ(Chat().Tabs().size(), tabs);
        EXPECT_EQ(Chat().ActiveChannel().Channel, ChannelId::general);
    }
}

TEST(SeenMessages, AreSavedAndPruned)
{
    // The file ends in the middle of a line. The next save has to start a new line, or the first
    // id would be joined to this rest and lost.
    PersistentData::Write("seenMessages.txt", "half an i");
    {
        ChatboxMessageSerialization seen;
        // The duplicate within one call is written only once.
        seen.SaveAsRead({"Bo--1", "Bo--1", "Bo--2"});
        EXPECT_TRUE(seen.IsMessageSeen("Bo--2"));
    }
    EXPECT_EQ(PersistentData::Read("seenMessages.txt"), "half an i\nBo--1\nBo--2\n");

    ChatboxMessageSerialization seen;
    std::vector<std::string> ids;
    for (int i = 0; i < 10'000; ++i)
        ids.push_back(std::to_string(i));
    seen.SaveAsRead(ids);
    // Keeps the newest 5000 ids, here 5000 to 9999, and also the ids passed in, however old they
    // are.
    seen.Prune({"Bo--1"});
    // A new object has to read the file, so the checks cover what was saved and not what the first
    // object remembers.
    ChatboxMessageSerialization next;
    EXPECT_TRUE(next.IsMessageSeen("Bo--1"));
    EXPECT_FALSE(next.IsMessageSeen("4999"));
    EXPECT_TRUE(next.IsMessageSeen("5000"));
    PersistentData::Delete("seenMessages.txt");
}
