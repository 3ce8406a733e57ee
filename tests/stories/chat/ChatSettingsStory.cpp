/*
 * Changes channels and blocked players in the settings popup and checks the effect on the chat
 * window and on the server's record. Channel settings need a chat connection, whereas blocking has
 * to work without one. Tests therefore cut or stall the chat connection while the game connection
 * stays up. References to a tab are used across several steps, and rows are looked up anew by
 * name.
 */
#include "engine/LocalizationManager.h"
#include "messages/AccountMessages.h"
#include "screens/chat/SettingsPopupBlocksTab.h"
#include "screens/chat/SettingsPopupChatTab.h"
#include "screens/settings/SettingsPopup.h"
#include "tests/LogLines.h"
#include "tests/stories/chat/ChatStory.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/OpenPopup.h"

namespace
{
class ChatSettingsStory : public ChatStory
{
protected:
    // Tab has to be the class that belongs to the given settings tab, or the cast throws
    // std::bad_cast. The short wait lets the popup finish opening before its widgets are clicked.
    template<class Tab>
    Tab &Open(SettingsTab tab)
    {
        Popups::Open<SettingsPopup>(tab);
        AdvanceTime(0.3);
        return dynamic_cast<Tab &>(*Popup<SettingsPopup>().GetTab(tab));
    }
    // Throws if the channel has no row, so a missing row ends the test with the channel's name
    // instead of a null access.
    static ChannelSettingsEntry &Row(SettingsPopupChatTab &tab, const std::string &channel)
    {
        for (ChannelSettingsEntry &row : tab.channels)
            if (row.name.Text() == channel)
                return row;
        throw std::invalid_argument("There is no row for " + channel);
    }
};
} // namespace

TEST_F(ChatSettingsStory, HidesAndMutesChannels)
{
    Play(Ann());
    OpenChat();
    Click(Chat().settings);
    auto &tab = dynamic_cast<SettingsPopupChatTab &>(*Popup<SettingsPopup>().GetTab(SettingsTab::Chat));
    ASSERT_TRUE(tab.IsActive());
    EXPECT_EQ(tab.channels.Size(), 10u);
    Click(Row(tab, "General").enabled);
    EXPECT_FALSE(Row(tab, "General").notifications.IsOn()) << "a hidden channel sends no notifications";
    // The dependency runs one way: hiding General switched off its notifications, but muting Trade
    // leaves Trade visible.
    Click(Row(tab, "Trade").notifications);
    EXPECT_TRUE(Row(tab, "Trade").enabled.IsOn());
    Popup<SettingsPopup>().close.click();
    AdvanceTime(0.3);
    EXPECT_FALSE(FindTab("General"));
    Type("hello\n");
    EXPECT_EQ(Message(), LocalizationManager::GetLocalizedValue("channel_disabled", std::string("General")));
    CloseMessage();
    // Of the ten rows just General and Trade were changed, and the server's record holds two
    // entries. Waiting for them ensures that the settings have arrived before Ann goes offline.
    ASSERT_TRUE(WaitUntil([&] { return Ann().Chat.Channels.size() == 2; }));

    StayOffline("Ann", std::chrono::minutes(5));
    game->popups.CloseAllActivePopups();
    auto &again = Open<SettingsPopupChatTab>(SettingsTab::Chat);
    EXPECT_FALSE(Row(again, "General").enabled.IsOn());
    EXPECT_FALSE(Row(again, "Trade").notifications.IsOn());

    server->Console.Run("chat-end Ann");
    ASSERT_TRUE(WaitUntil([] { return !NetworkClientChatService::Instance().IsConnected(); }));
    // Without a chat connection the click does not switch the channel on; it asks whether to
    // connect. Accepting brings the chat window back.
    Click(Row(again, "General").enabled);
    EXPECT_FALSE(Row(again, "General").enabled.IsOn());
    Click(Popup<ConfirmationPopup>().accept);
    EXPECT_TRUE(WaitUntil([&] { return Chat().IsOpen(); }));
}

TEST_F(ChatSettingsStory, TheSelectedTabStaysInView)
{
    auto bo = JoinChat(Bo());
    Play(Ann());
    // Five more tabs stand between General and Bo's, so selecting Bo scrolls General out of view.
    for (const auto *name : {"Eskil", "Signe", "Tjark", "Kelda", "Halvard"})
        ChatboxManager::Instance().SetupChannel(ChannelId::privatemessage, name);
    OpenChat();
    Type("/pm Bo hello\n");
    ASSERT_TRUE(WaitUntil([&] { return FindTab("Bo"); }));
    Click(Tab("Bo").button);
    ChatboxManager::Instance().Select(ChannelId::general);
    // General counts as visible if its tab begins to the right of the window's left edge. The
    // pause gives the scrolling time to finish.
    const auto isInView = [&] {
        AdvanceTime(0.3);
        return Tab("General").button.Bounds().left() > Chat().window.Bounds().left();
    };
    EXPECT_TRUE(isInView());

    Click(Chat().settings);
    auto &tab = dynamic_cast<SettingsPopupChatTab &>(*Popup<SettingsPopup>().GetTab(SettingsTab::Chat));
    // Hiding and showing Whispers changes the row of tabs twice and leaves the setting as it was.
    // The selected tab must be in view afterwards.
    Click(Row(tab, "Whispers").enabled);
    Click(Row(tab, "Whispers").enabled);
    Popup<SettingsPopup>().close.click();
    EXPECT_TRUE(isInView()) << "a hidden channel is shown again";
}

TEST_F(ChatSettingsStory, BlocksPlayersWithoutAChatConnection)
{
    Play(Ann());
    server->Console.Run("chat-end Ann");
    ASSERT_TRUE(WaitUntil([] { return !NetworkClientChatService::Instance().IsConnected(); }));
    auto &tab = Open<SettingsPopupBlocksTab>(SettingsTab::Blocks);
    Synchronize();
    AdvanceTime(0.3);
    // The first pass has no chat connection, the second one that is stuck while signing in. Each
    // pass unblocks Bo at the end, so the next starts with an empty list.
    for (const bool waitsForSignIn : {false, true}) {
        SCOPED_TRACE(waitsForSignIn);
        if (waitsForSignIn) {
            // Exists before Connect() is called, so the log line that shows the start of
            // authentication is counted. The huge delay then keeps the connection in that state.
            const LogLines log;
            server->Console.Run("chat-delay 1000000");
            NetworkClientChatService::Instance().Connect(false);
            ASSERT_TRUE(WaitUntil([&] { return log.Count("Authenticating next") == 1; }));
        }
        Click(tab.username);
        // Typed in lower case, the name must still find Bo, and the lists store it as the player
        // writes it.
        Type("bo\n");
        EXPECT_EQ(NextMessage(),
                  LocalizationManager::GetLocalizedValue("you_blocked_player", std::string("Bo")));
        CloseMessage();
        EXPECT_EQ(Ann().Chat.Blocked, std::vector<std::string>{"Bo"});
        // The block must also reach the list that the chat uses, although Ann has no working chat
        // connection.
        EXPECT_EQ(Ann().Chat.BlockedInChat, Ann().Chat.Blocked);
        ASSERT_EQ(tab.players.Size(), 1u);

        Click(tab.players[0].unblock);
        Click(Popup<ConfirmationPopup>().accept);
        EXPECT_TRUE(WaitUntil([&] { return tab.players.Size() == 0; }));
        EXPECT_TRUE(Ann().Chat.BlockedInChat.empty());
        CloseMessage();
    }
}

TEST_F(ChatSettingsStory, ClosesTheLoadingPopupWithoutAResponse)
{
    // Neither request is ever answered. The loading popup must close by itself within six seconds,
    // both when the tab asks for the list and when a player is blocked.
    server->GameServer.Replace<RequestBlockedPlayersMessage>([](auto &, const auto &) {});
    server->GameServer.Replace<BlockPlayerMessage>([](auto &, const auto &) {});
    Play(Ann());
    auto &tab = Open<SettingsPopupBlocksTab>(SettingsTab::Blocks);
    EXPECT_TRUE(Popup<LoadingPopup>().IsOpen());
    AdvanceTime(6);
    EXPECT_FALSE(Popup<LoadingPopup>().IsOpen());
    Click(tab.username);
    Type("Bo\n");
    AdvanceTime(6);
    EXPECT_FALSE(Popup<LoadingPopup>().IsOpen());
    // Without a confirmation from the server, the player must not appear in the list as blocked.
    EXPECT_EQ(tab.players.Size(), 0u);
}
