/*
 * Plays the chat window as Ann against a test server, while Bo talks to her through bare
 * connections that the tests read directly. A typical test signs in, opens the chat, acts through
 * clicks and keys, and waits for a condition before it counts lines, since a message has to travel
 * through the server first. Checks that something did not happen come after a synchronization or a
 * pause, so that a wrong result has time to show. Console commands create situations that the two
 * players cannot, such as a muted player, a chat that is down or malformed data.
 */
#include "base/ProfanityFilter.h"
#include "engine/LocalizationManager.h"
#include "engine/Preferences.h"
#include "messages/ClanMessages.h"
#include "messages/MarketMessages.h"
#include "screens/account/AccountVerificationPopup.h"
#include "screens/clan/GuildMemberPopup.h"
#include "screens/combat/CombatContentPage.h"
#include "screens/menu/SidebarMenuPopup.h"
#include "server/chat/Conversations.h"
#include "state/account/GuestModeManager.h"
#include "state/combat/FightManager.h"
#include "tests/LogLines.h"
#include "tests/SampleItems.h"
#include "tests/stories/chat/ChatStory.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/SoftPopupManager.h"

namespace
{
// Compares the client's chat settings with those of the server's player. The client stores what is
// off and the server what is on, hence the negations: a channel with `Enabled` true must give
// `ChannelIsDisabled` false. The loop follows the server's channels, so a setting that only the
// client has is not compared.
const SyncCheck channels("chat channels", [](const Player &serverPlayer, PracticeServer &) {
    const auto &settings = PlayerData::Instance().ToggleableSettings;
    for (const auto &channel : serverPlayer.Chat.Channels) {
        EXPECT_EQ(settings.ChannelIsDisabled(ChannelId(channel.ChannelId)), !channel.Enabled);
        EXPECT_EQ(settings.ChannelNotificationsAreDisabled(ChannelId(channel.ChannelId)),
                  !channel.NotificationsEnabled);
    }
});
} // namespace

TEST_F(ChatStory, SendsPublicMessagesAndShowsThemAgainLater)
{
    Play(Ann());
    EXPECT_FALSE(HeaderButton().badge.IsVisible())
        << "messages sent before the sign-in do not count as unread";
    OpenChat();
    EXPECT_TRUE(Chat().lines[0].Kind() == "system");
    EXPECT_EQ(CountLines("Good morning, Skarvelin!"), 1);
    // Repeats the check after an absence, because the messages loaded on return must not count as
    // unread either.
    StayOffline("Ann", std::chrono::minutes(5));
    Clock::Step(0);
    EXPECT_FALSE(HeaderButton().badge.IsVisible())
        << "messages sent before the sign-in do not count as unread";
    // With the chat still open, the wait in `OpenChat` would succeed at once and prove nothing.
    game->popups.CloseAllActivePopups();
    OpenChat();

    auto bo = JoinChat(Bo());
    // The line break at the end acts as the Enter key and sends the text.
    Type("hello there\n");
    EXPECT_TRUE(WaitForMessage("hello there"));
    // The server puts a prefix and the sender's name before the text, so only the end of the line
    // is compared.
    EXPECT_TRUE(bo.Await<ChatboxMessage>().Message.ends_with("] Ann: hello there"));
    // Typing before existing text shows where the cursor goes: "and a" in front of "gain" gives
    // "and again". If the removal of `<` moved the cursor to the end, the result would be "and
    // gaina".
    Type("gain");
    Input().Type(Qt::Key_Home);
    Type("and <a"); // the `<` is removed, and the cursor stays behind it
    Click(Chat().inputArea.send);
    EXPECT_TRUE(WaitForMessage("and again"));
    EXPECT_TRUE(Chat().inputArea.input.IsFocused());
    EXPECT_EQ(Chat().inputArea.input.Text(), "");
    // The two characters of the line break must become one blank together, not one each.
    Chat().inputArea.input.edit("one line\r\nand another"); // as if pasted
    Type("\n");
    EXPECT_TRUE(WaitForMessage("one line and another"));

    // Opens the trade tab and leaves it again, so that a mark on it afterwards can only come from
    // Bo's next message.
    Click(Tab("Trade").button);
    Click(Tab("General").button);
    SendChatMessage(bo, "wool for sale", ChannelId::trade);
    EXPECT_TRUE(WaitUntil([&] { return Tab("Trade").mark.IsVisible(); }));
    EXPECT_FALSE(Tab("General").mark.IsVisible());
    Click(Tab("Trade").button);
    EXPECT_FALSE(Tab("Trade").mark.IsVisible());
    EXPECT_EQ(CountLines("wool for sale"), 1);

    // The four letters of the word become four asterisks, and the rest of the line stays as it is.
    SendChatMessage(bo, "what a shit price", ChannelId::trade);
    EXPECT_TRUE(WaitForMessage("what a **** price"));

    // Opens the remaining tabs too, so that nothing unread in them can keep the badge in the
    // header lit.
    for (const auto *name : {"Help", "Clan hub", "Find a group", "Find a raid"})
        Click(Tab(name).button);
    EXPECT_FALSE(HeaderButton().badge.IsVisible());
    StayOffline("Ann", std::chrono::minutes(5));
    Clock::Step(0);
    EXPECT_FALSE(HeaderButton().badge.IsVisible()) << "all messages are read";
    game->popups.CloseAllActivePopups();
    OpenChat();
    EXPECT_EQ(CountLines("hello there"), 1);
    server->Console.Run(R"(chat-raw Ann {"MsgType":3,"ChannelId":1,"Message":")" +
                        server->Conversations.History().General->front().Message + "\"}");

    // Without the filter, the word that was masked above must appear as it was written.
    Preferences::SetInt("chatProfanityFilter", 0);
    auto boAgain = JoinChat(Bo());
    // Bo's client has no text field that removes `<`, so the tags reach Ann. They must appear as
    // plain text instead of making the word bold.
    SendChatMessage(boAgain, "a <b>shit</b> price");
    EXPECT_TRUE(WaitForMessage("a <b>shit</b> price"));
    EXPECT_EQ(CountLines("and again"), 1)
        << "the message arrived both with the history and on the connection";
    TakeScreenshot("chat");
    EXPECT_TRUE(Sees("a <b>shit</b> price"));
}

TEST_F(ChatStory, APrivateMessageIsMarkedUntilItIsRead)
{
    Play(Ann());
    auto bo = JoinChat(Bo());
    SendChatMessage(bo, "hello everybody");
    ASSERT_TRUE(GetsUnreadMark());
    // A public message lights the badge without a number. Only the private message below adds a
    // count.
    EXPECT_EQ(HeaderButton().badge.Text(), "");
    Whisper(bo, "Ann", "are you there?");
    ASSERT_TRUE(WaitUntil([&] { return HeaderButton().badge.Text() == "1"; }));
    TakeScreenshot("whisper-waits");
    OpenChat();
    // A value of 1 means that the tab is selected. The waiting private message does not change the
    // tab at which the chat opens.
    EXPECT_EQ(Tab("General").button.Value(), 1);
    ASSERT_TRUE(Input().TabTo(Tab("Bo").button)); // keyboard focus scrolls the tab into view
    // Enter presses the focused tab, which shows the message and thereby marks it as read.
    Type("\n");
    EXPECT_EQ(CountLines("are you there?"), 1);
    EXPECT_EQ(HeaderButton().badge.Text(), "");
    CloseChat();
    OpenChat();
    EXPECT_EQ(Tab("Bo").button.Value(), 1) << "the chat opens at the tab that was selected last";
}

TEST_F(ChatStory, ReturnsToTheNewestMessage)
{
    Play(Ann());
    OpenChat();
    auto bo = JoinChat(Bo());
    // Sixty lines are more than the window can show, so scrolling up takes the newest one out of
    // view. At 0.6 seconds for each message, the loop moves the clock by 36 seconds.
    for (int i = 1; i <= 60; ++i)
        SendChatMessage(bo, "line " + std::to_string(i));
    ASSERT_TRUE(WaitForMessage("line 60"));
    // Drags a finger down by 300 pixels, from 400 to 100 pixels above the text field, which moves
    // the list towards older messages. The three seconds afterwards let the list come to rest.
    const auto scrollUp = [&] {
        const auto at = Input().At(Chat().inputArea.input) - QPoint(0, 400);
        Input().Touch(at);
        Input().Slide(at + QPoint(0, 300));
        Input().Lift();
        AdvanceTime(3);
    };
    scrollUp();
    // `WaitForMessage` looks at the lines of the list and `Sees` at what is on view. Together they
    // show that the message has arrived without pulling the list down while Ann reads older ones.
    SendChatMessage(bo, "while she reads");
    ASSERT_TRUE(WaitForMessage("while she reads"));
    AdvanceTime(0.5);
    EXPECT_FALSE(Sees("while she reads"));
    // Her own message does bring the list back to its end.
    Click(Chat().inputArea.input);
    Type("my answer\n");
    ASSERT_TRUE(WaitForMessage("my answer"));
    AdvanceTime(0.5);
    EXPECT_TRUE(Sees("my answer"));

    // Closes the chat while it is scrolled up, because opening it again must show the newest
    // message and not the old position.
    scrollUp();
    CloseChat();
    SendChatMessage(bo, "while she is away");
    OpenChat();
    EXPECT_TRUE(WaitForMessage("while she is away"));
    AdvanceTime(0.5);
    EXPECT_TRUE(Sees("while she is away"));
}

TEST_F(ChatStory, TheMouseWheelScrollsToTheOldestMessage)
{
    // Every seventh message contains this text twice, so the list has rows of different heights
    // and cannot derive the scroll position from the number of rows alone.
    const std::string longText = "the fog is thick at the harbour, so bring something warm to eat";
    Play(Ann());
    Window();
    OpenChat();
    auto bo = JoinChat(Bo());
    for (int i = 1; i <= 130; ++i) // more than the client stores
        SendChatMessage(bo, std::to_string(i) + (i % 7 == 0 ? " " + longText + ", " + longText : ""));
    ASSERT_TRUE(WaitForMessage("130"));
    AdvanceTime(0.5);
    EXPECT_TRUE(Sees("130"));
    // Turns the wheel by single notches at a point 200 pixels above the text field, so over the
    // list. Qt reports one notch as 120 units, and a positive value scrolls up. The pause of 0.2
    // seconds lets the list move before the next notch, so 60 notches take 12 seconds.
    const auto turn = [&](int notches) {
        const auto at = Input().At(Chat().inputArea.input) - QPoint(0, 200);
        for (int i = 0; i < std::abs(notches); ++i) {
            QWheelEvent notch(at, Window().mapToGlobal(at), {}, {0, notches > 0 ? 120 : -120}, Qt::NoButton,
                              Qt::NoModifier, Qt::NoScrollPhase, false);
            QCoreApplication::sendEvent(&Window(), &notch);
            AdvanceTime(0.2);
        }
    };
    // Sixty notches are meant to be more than enough to reach the top. The messages 31 to 130 make
    // 100, and number 31 is expected there.
    turn(60);
    EXPECT_TRUE(Sees("31"));
    // As with the finger, a new message must not move the list while it is scrolled up.
    SendChatMessage(bo, "131");
    ASSERT_TRUE(WaitForMessage("131"));
    AdvanceTime(0.5);
    EXPECT_FALSE(Sees("131"));
    // Once the list is back at its end, it has to follow new messages again, which number 132
    // checks.
    turn(-60);
    EXPECT_TRUE(Sees("131"));
    SendChatMessage(bo, "132");
    ASSERT_TRUE(WaitForMessage("132"));
    AdvanceTime(0.5);
    EXPECT_TRUE(Sees("132")) << "the list scrolls to new messages again";
}

TEST_F(ChatStory, ShowsUnreadMarksOfTabsThatDoNotFit)
{
    Play(Ann());
    for (const auto *name : {"Eskil", "Signe", "Tjark", "Kelda", "Halvard", "Sunniva"})
        server->Console.Run(std::string("whisper ") + name + " Ann Hello!");
    // Six channels and one private tab for each of the six senders make 12.
    ASSERT_TRUE(WaitUntil([] { return ChatboxManager::Instance().Tabs().size() == 12; }));
    OpenChat();
    AdvanceTime(6); // until the toasts have closed
    const auto left = [&](const std::string &tab) { return Tab(tab).button.Bounds().left(); };
    TakeScreenshot("chat-tabs-first");
    EXPECT_GT(left("General"), Chat().window.Bounds().left());
    // Selects the tab through the manager and not with a click, so the row of tabs has to scroll
    // to it by itself.
    ChatboxManager::Instance().SelectPrivateChatByUsername("Sunniva");
    TakeScreenshot("chat-tabs-last");
    EXPECT_LT(left("Sunniva"), Chat().settings.Bounds().left()) << "the selected tab is visible";
    UsePhone();
    TakeScreenshot("chat-tabs-last-phone");
}

TEST_F(ChatStory, ShowsWhereAPrivateMessageHasGoneUntilThePlayerTypesAgain)
{
    Play(Ann());
    for (const auto *name : {"Eskil", "Signe", "Tjark", "Kelda", "Halvard", "Sunniva"})
        server->Console.Run(std::string("whisper ") + name + " Ann Hello!");
    ASSERT_TRUE(WaitUntil([] { return ChatboxManager::Instance().Tabs().size() == 12; }));
    auto bo = JoinChat(Bo());
    OpenChat();
    // A tab is in view only if no part of it is cut off, that is, if its visible area equals its
    // whole area. The 0.3 seconds let the row finish scrolling.
    const auto isInView = [&](const std::string &tab) {
        AdvanceTime(0.3);
        const auto &button = Tab(tab).button;
        return button.VisibleBounds() == button.Bounds();
    };
    // In the first round the message creates Bo's tab. In the second the tab exists already, and
    // the phone layout has to scroll to it.
    for (const bool tabIsNew : {true, false}) {
        SCOPED_TRACE(tabIsNew);
        if (!tabIsNew)
            UsePhone();
        Click(Chat().inputArea.input);
        Type("/pm Bo hello");
        EXPECT_TRUE(isInView("General"));
        Type("\n");
        bo.Await<ChatboxPrivateMessage>();
        // The row scrolls to Bo's tab to show where the message went, although General stays
        // selected. That is why the next typed letter has to bring General back into view.
        ASSERT_TRUE(WaitUntil([&] { return FindTab("Bo") && isInView("Bo"); }));
        EXPECT_FALSE(isInView("General"));
        TakeScreenshot(tabIsNew ? "chat-sent-whisper" : "chat-sent-whisper-phone");
        Type("t");
        EXPECT_TRUE(isInView("General")) << "the selected tab will get the text";
        // Removes the "t", since the next round would otherwise type its command behind it.
        Chat().inputArea.input.Change("");
    }
}

TEST_F(ChatStory, OpensFromTheMenuAndDuringAFight)
{
    Play(Ann());
    Popups::Open<SidebarMenuPopup>();
    Click(Popup<SidebarMenuPopup>().chat);
    EXPECT_TRUE(WaitUntil([&] { return Chat().IsOpen(); }));
    // Closes the chat, so that the check during the fight can only succeed through the fight's own
    // button.
    game->popups.CloseAllActivePopups();

    Open(Content::Combat);
    auto &page = ActivePage<CombatContentPage>();
    Click(page.FindTile(0)->button);
    Click(page.lobby.startFight);
    ASSERT_TRUE(WaitUntil([] { return FightManager::Instance().IsRunning(); }));
    Click(page.fight.chat.button);
    EXPECT_TRUE(WaitUntil([&] { return Chat().IsOpen(); }));
    CloseChat();
    Click(page.fight.quickExit);
}

TEST_F(ChatStory, StaysClosedOnServersWithoutAChat)
{
    // The data has to change before the game starts, so that the client signs in with the chat
    // disabled.
    ChangeGameData(
        [](Json &document) { document.at("SharedSettings").at("Settings").at("ChatEnabled") = false; });
    StartGame();
    Play(Ann());
    Click(HeaderButton().button);
    // Gives a chat that opens by mistake the time to do so before the two checks.
    Synchronize();
    EXPECT_FALSE(Chat().IsOpen());
    EXPECT_FALSE(game->popups.PopupIsActive(HardPopup::ChatboxPopup));
}

TEST_F(ChatStory, SendsPrivateMessages)
{
    Play(Ann());
    OpenChat();
    // The command finds the player despite the lower-case name, and the tab shows the name as the
    // player spells it.
    Type("/pm runa are you there\n");
    ASSERT_TRUE(WaitUntil([&] { return FindTab("Runa"); }));
    TakeScreenshot("chat-new-tab");
    Click(Tab("Runa").button); // the tabs have scrolled to the new one
    EXPECT_TRUE(WaitForMessage("are you there"));
    // The bot takes a moment to answer. Ann's message and the reply make the two lines.
    AdvanceTime(2.1);
    EXPECT_TRUE(WaitUntil([&] { return Chat().lines.Size() == 2; })) << "the bot responds";
    CloseChat();

    auto bo = JoinChat(Bo());
    for (const auto *text : {"psst <i>", "hello?", "Ann!"})
        Whisper(bo, "Ann", text);
    auto &toasts = SoftPopupManager::Instance()->activeMessages;
    ASSERT_TRUE(WaitUntil([&] { return toasts.Size() > 0; }));
    // Waits until the second and third message have arrived as well. Otherwise a single toast
    // could just mean that the others are still on their way.
    Synchronize();
    AdvanceTime(0.5);
    EXPECT_EQ(toasts.Size(), 1u) << "only the first private message shows a toast";
    EXPECT_TRUE(GetsUnreadMark());
    auto &toast = toasts[toasts.Size() - 1].window;
    // Pressing and releasing the toast is a tap, which opens the chat at the sender's tab.
    toast.press(true);
    toast.press(false);
    ASSERT_TRUE(WaitUntil([&] { return Chat().IsOpen(); }));
    EXPECT_EQ(CountLines("psst <i>"), 1);
    EXPECT_EQ(Tab("Bo").button.Value(), 1);

    // Leaving a private chat needs a confirmation. The selection then falls back to General, since
    // the selected tab is gone.
    Click(Tab("Bo").leave);
    Click(Popup<ConfirmationPopup>().accept);
    AdvanceTime(0.3);
    EXPECT_FALSE(FindTab("Bo"));
    EXPECT_EQ(Tab("General").button.Value(), 1);

    // Leaves a draft in the focused field while a toast appears, to show that the toast neither
    // takes the draft nor stops it from being sent.
    Click(Chat().inputArea.input);
    Type("to all");
    Whisper(bo, "Ann", "listen");
    ASSERT_TRUE(WaitUntil([&] { return FindTab("Bo") && toasts.Size() > 0; }));
    TakeScreenshot("chat-whisper");
    Click(Chat().inputArea.send);
    EXPECT_TRUE(WaitForMessage("to all")) << "the toast does not take the keys";

    // Cara exists but has no connection, so the error is that she is offline and not that the name
    // is unknown.
    AddPlayer("Cara");
    Click(Chat().inputArea.input);
    Type("/pm Cara hello\n");
    EXPECT_EQ(NextMessage(), Text("other_player_is_offline"));
    Type("\n");
    EXPECT_EQ(Message(), "") << "Enter closes the message and does not send the text again";
    EXPECT_EQ(Chat().inputArea.input.Text(), "/pm Cara hello") << "a text that was not sent is kept";
    Type("!");
    EXPECT_EQ(Chat().inputArea.input.Text(), "/pm Cara hello!") << "the text field has the focus again";
    // A command with two blanks before the name is not sent either, and its text also stays in the
    // field for correction.
    Chat().inputArea.input.Change("/pm  Cara two blanks");
    Type("\n");
    EXPECT_EQ(Chat().inputArea.input.Text(), "/pm  Cara two blanks");
    Chat().inputArea.input.Change("/commands");
    Type("\n");
    EXPECT_TRUE(Popup<ChatCommandsPopup>().IsOpen());
}

TEST_F(ChatStory, APrivateMessageReachesTheRightPlayer)
{
    // One name is the beginning of the other, so "/pm Bo Ek the key" could also mean the text "Ek
    // the key" for Bo. The longer name has to win.
    auto bosSister = JoinChat(AddPlayer("Bo Ek"));
    auto bo = JoinChat(Bo());
    // Returns the text behind the first ": ", which ends the prefix. In "Ann: hello" the colon is
    // at 3, so the text starts at 5.
    const auto hears = [](BareClient &chat) {
        const auto line = chat.Await<ChatboxPrivateMessage>().Message;
        return line.substr(line.find(": ") + 2);
    };
    Play(Ann());
    OpenChat();
    Type(" /pm Bo Ek the key is under the barrel\n"); // phone keyboards add spaces
    EXPECT_EQ(hears(bosSister), "the key is under the barrel");
    Type("/pm Bo hello\n");
    EXPECT_EQ(hears(bo), "hello");
    ASSERT_TRUE(WaitUntil([&] { return FindTab("Bo"); }));
    // In Bo's tab, plain text goes to Bo. If the client merely put "/pm Bo " in front of it, "Ek
    // must not know" would reach Bo Ek, the very player who must not read it.
    ChatboxManager::Instance().SelectPrivateChatByUsername("Bo");
    Type("Ek must not know\n");
    EXPECT_EQ(hears(bo), "Ek must not know");
    // Blocking has to prefer the longer name in the same way, which the name in the confirmation
    // shows.
    Type("/block Bo Ek\n");
    EXPECT_EQ(NextMessage(), LocalizationManager::FormatLocalizedValue("you_blocked_player",
                                                                       std::vector<std::string>{"Bo Ek"}));
    CloseMessage();
}

TEST_F(ChatStory, AcceptsNamesOfAnyLength)
{
    auto &mallory = AddPlayer(std::string(20'000, 'W'));
    Play(Ann());
    Window();
    OpenChat();
    auto chat = JoinChat(mallory);
    Whisper(chat, "Ann", "hello");
    ASSERT_TRUE(WaitUntil([&] { return FindTab(mallory.Username); }));
    // Measures real time, because the layout of a name with 20,000 wide letters is what could take
    // long. Ten seconds leave room for slow machines.
    const auto begin = std::chrono::steady_clock::now();
    TakeScreenshot("chat-long-name");
    CloseChat();
    AdvanceTime(1);
    EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(10));
}

TEST_F(ChatStory, SendsMessagesToTheClan)
{
    Play(Ann());
    OpenChat();
    EXPECT_FALSE(FindTab("Lanternkeepers"));
    // Ann joins while the chat is open, so the new tab has to appear without opening the chat
    // again.
    server->Console.Run("clan-join Ann Lanternkeepers");
    ASSERT_TRUE(WaitUntil([&] { return FindTab("Lanternkeepers"); }));
    auto bo = JoinChat(Bo());
    Click(Tab("Lanternkeepers").button);
    Click(Chat().inputArea.input);
    Type("good evening\n");
    EXPECT_TRUE(WaitForMessage("good evening"));
    SendChatMessage(bo, "outside");
    EXPECT_FALSE(bo.Take<ChatboxMessage>()) << "only members receive clan messages";

    CloseChat();
    GuildMemberPopup::LoadAndOpen("Signe");
    ASSERT_TRUE(WaitUntil([&] { return Popup<GuildMemberPopup>().IsOpen(); }));
    Click(Popup<GuildMemberPopup>().message);
    ASSERT_TRUE(WaitUntil([&] { return Chat().IsOpen(); }));
    Clock::Step(0);
    EXPECT_EQ(Tab("Signe").button.Value(), 1);

    StayOffline("Ann", std::chrono::minutes(5));
    game->popups.CloseAllActivePopups();
    OpenChat();
    Click(Chat().inputArea.input);
    // Becomes the draft of General, which has to survive the change to the clan's tab.
    Type("hello all");
    Click(Tab("Lanternkeepers").button);
    EXPECT_TRUE(WaitForMessage("good evening"));
    Type("the key is ");
    // Ann leaves the clan in the middle of a sentence. The tab disappears, General is selected
    // with its own draft, and the rest of the typed sentence must not end up there or be sent by
    // its Enter.
    NetworkClient::SendData(LeaveGuildMessage());
    EXPECT_TRUE(WaitUntil([&] { return !FindTab("Lanternkeepers"); }));
    EXPECT_EQ(Tab("General").button.Value(), 1);
    Type("under the barrel\n");
    EXPECT_EQ(Chat().inputArea.input.Text(), "hello all") << "the text must not be sent to another channel";
    Synchronize();
    EXPECT_EQ(server->Conversations.History().General->front().Message.find("barrel"), std::string::npos);
    // The click gives the field the focus again, and Enter then sends the draft that was kept.
    Click(Chat().inputArea.input);
    Type("\n");
    EXPECT_TRUE(WaitForMessage("hello all"));
}

TEST_F(ChatStory, BlocksAPlayer)
{
    using SampleItems::Ore;
    // Bo needs an item to send, so that the transfer below fails because of the block and not for
    // lack of the item.
    Bo().AddItem(Ore, 1);
    Play(Ann());
    OpenChat();
    auto bo = JoinChat(Bo());
    SendChatMessage(bo, "first");
    ASSERT_TRUE(WaitForMessage("first"));
    Type("/block Bo\n");
    EXPECT_EQ(NextMessage(), LocalizationManager::FormatLocalizedValue("you_blocked_player",
                                                                       std::vector<std::string>{"Bo"}));
    CloseMessage();
    // The block also removes lines that are already on display.
    EXPECT_EQ(CountLines("first"), 0);
    // The server has to know of the block before Bo writes again, or his message could still get
    // through.
    ASSERT_TRUE(WaitUntil([&] { return Ann().Chat.HidesMessagesOf("Bo"); }));
    SendChatMessage(bo, "second");
    bo.Send(ChatboxPrivateMessage{.ReceivingPlayer = "Ann", .Message = "why?"});
    EXPECT_EQ(bo.Await<ChatActionResponseMessage>().ResponseType, ChatResponseType::MissingPriviledges);
    Synchronize();
    EXPECT_EQ(CountLines("second"), 0);
    // Items are sent over the game connection and not over the chat, so Bo needs a second client.
    // The block has to apply there too.
    auto bosGame = Join(Bo());
    bosGame.Send(SendItemToPlayerMessage{.ItemId = Ore, .ItemAmount = 1, .UserReceivingItem = "Ann"});
    EXPECT_EQ(bosGame.Await<ErrorMessage>().Error, ErrorType::OtherPlayerHasBlockedYou);

    StayOffline("Ann", std::chrono::minutes(5));
    game->popups.CloseAllActivePopups();
    OpenChat();
    EXPECT_EQ(CountLines("first") + CountLines("second"), 0) << "the history hides blocked players as well";
    Click(Chat().inputArea.input);
    Type("/unblock Bo\n");
    // The server keeps two lists of blocked players, and unblocking has to empty both.
    EXPECT_TRUE(WaitUntil([&] { return Ann().Chat.Blocked.empty() && Ann().Chat.BlockedInChat.empty(); }));
}

TEST_F(ChatStory, RejectsGuestsAndMutedPlayers)
{
    // Has to be set before the sign-in, so that the client starts as a guest.
    Ann().IsVerified = false;
    Play(Ann());
    OpenChat();
    Type("hello\n");
    EXPECT_EQ(Popup<ConfirmationPopup>().question.Text(), Text("you_need_to_be_registered"));
    Click(Popup<ConfirmationPopup>().accept);
    EXPECT_TRUE(Popup<AccountVerificationPopup>().IsOpen());
    // Escape closes the popup for the verification.
    Type("\x1b");
    // Changes the server's player and the client's own guest state, because both take part in the
    // decision. The text "hello" is still in the field, so Enter is enough to send it.
    Ann().IsVerified = true;
    GuestModeManager::Instance().UpdateGuestStatus(false, true);
    Click(Chat().inputArea.input);
    Type("\n");
    EXPECT_TRUE(WaitForMessage("hello"));

    server->Console.Run("mute Ann on");
    auto &toasts = SoftPopupManager::Instance()->activeMessages;
    // The size is checked first, because an empty list has no last toast.
    EXPECT_TRUE(WaitUntil([&] {
        return toasts.Size() > 0 && toasts[toasts.Size() - 1].message.Text() == Text("you_have_been_muted");
    }));
    Type("psst\n");
    EXPECT_EQ(NextMessage(), Text("missing_priviledges"));
    EXPECT_EQ(Chat().inputArea.input.Text(), "psst");
    server->Console.Run(R"(chat-raw Ann {"MsgType":8})");
    EXPECT_TRUE(WaitUntil(
        [&] { return toasts[toasts.Size() - 1].message.Text() == Text("your_mute_has_been_revoked"); }));
}

TEST_F(ChatStory, ReconnectsAfterALostConnection)
{
    Play(Ann());
    OpenChat();
    Type("before\n");
    ASSERT_TRUE(WaitForMessage("before"));
    // The server ends the connection in the first round and Ann does so in the second. Both must
    // lead to the same message and a closed chat.
    for (const bool byServer : {true, false}) {
        SCOPED_TRACE(byServer);
        if (byServer)
            server->Console.Run("chat-end Ann");
        else
            Click(Chat().leaveChat);
        EXPECT_EQ(NextMessage(), Text("chat_timeout"));
        CloseMessage();
        EXPECT_FALSE(Chat().IsOpen());
        OpenChat();
        EXPECT_TRUE(WaitForMessage("before"));
        // Lets late messages arrive, so that the count would reveal a line that was loaded twice.
        Synchronize();
        EXPECT_EQ(CountLines("before"), 1);
    }
    // The chat has a connection of its own, and losing it must not end the one of the game.
    EXPECT_TRUE(NetworkClient::IsConnected());
}

TEST_F(ChatStory, TheGameRunsWithoutAChat)
{
    LogLines log;
    server->Console.Run("chat off");
    Play(Ann());
    // The attempt during the sign-in only writes to the log. The click starts a second one, which
    // also tells the player.
    EXPECT_TRUE(WaitUntil([&] { return log.Count("Exception encountered: ") == 1; }));
    Click(HeaderButton().button);
    EXPECT_TRUE(WaitUntil([&] { return log.Count("Exception encountered: ") == 2; }));
    EXPECT_FALSE(Chat().IsOpen());
    EXPECT_EQ(NextMessage(), Text("chat_is_offline")) << "the button was clicked, so an error is shown";
    CloseMessage();
    server->Console.Run("chat on");
    // The connection works again, but the request for the history fails. Only the system line is
    // then in the list, and new messages still have to arrive.
    server->WebApi.ForcedStatuses = {{"/Chat/recent", 500}};
    OpenChat();
    EXPECT_TRUE(WaitUntil([&] { return log.Count("Failed to get chat history") == 1; }));
    EXPECT_EQ(Chat().lines.Size(), 1u);
    Type("anybody?\n");
    EXPECT_TRUE(WaitForMessage("anybody?"));
}

TEST_F(ChatStory, SignInDoesNotWaitForASilentChat)
{
    // The delay is so long that the connection attempt is still pending during the checks that
    // follow.
    server->Console.Run("chat-delay 1000000");
    NetworkClient::SetupClient(BackendLoginResult{.SessionTicket = server->Players.IssueTicket(Ann())});
    ASSERT_TRUE(StepUntil([] { return PlayerData::LoginDataInitialized && !Scenes::IsChanging(); }));
    game->popups.CloseAllActivePopups();
    Click(HeaderButton().button);
    EXPECT_FALSE(Popup<LoadingPopup>().IsOpen());
    // An answer from the server shows that the game goes on while the chat is still connecting.
    ASSERT_NO_FATAL_FAILURE(Synchronize());

    // Restarts the chat server, which ends the connection attempt.
    server->Console.Run("chat-delay 0");
    server->Console.Run("chat off");
    server->Console.Run("chat on");
    ASSERT_TRUE(WaitUntil([] { return !NetworkClientChatService::Instance().IsConnecting(); }));
    EXPECT_EQ(NextMessage(), Text("chat_is_offline")) << "the button was clicked, so an error is shown";
    CloseMessage();
    OpenChat();
}

TEST_F(ChatStory, ShowsNothingOfThePreviousPlayer)
{
    Play(Ann());
    OpenChat();
    Type("/pm Runa secret\n");
    ASSERT_TRUE(WaitUntil([&] { return FindTab("Runa"); }));
    // Leaves a private tab and an unsent text behind, which the next player in the same client
    // must not see.
    Type("a draft");
    NetworkClient::Disconnect({}, false, true);
    // The next sign-in has to wait until the main menu is active and no change of scene is
    // running.
    ASSERT_TRUE(StepUntil([] { return Scenes::ActiveScene() == "MainMenu" && !Scenes::IsChanging(); }));
    Play(Bo());
    OpenChat();
    EXPECT_FALSE(FindTab("Runa"));
    EXPECT_EQ(Chat().inputArea.input.Text(), "");
}

TEST_F(ChatStory, IgnoresInvalidMessagesFromTheServer)
{
    LogLines log;
    Play(Ann());
    OpenChat();
    const auto before = Chat().lines.Size();
    // Covers JSON that is incomplete or not an object, missing fields, wrong types and channels
    // that Ann has no tab for. None of them may add a line or a tab, or end the connection.
    for (const std::string text :
         {"[5]", "{", "{}", R"({"MsgType":"x"})", R"({"MsgType":1})", R"({"MsgType":7,"ChannelId":1})",
          R"({"MsgType":3,"ChannelId":7,"Message":"x"})", R"({"MsgType":3,"ChannelId":4,"Message":"x"})",
          R"({"MsgType":3,"ChannelId":"general"})", R"({"MsgType":4,"Message":"from nobody"})"})
        server->Console.Run("chat-raw Ann " + text);
    // A very long text is still a valid message and gets its line.
    server->Console.Run(R"(chat-raw Ann {"MsgType":3,"ChannelId":1,"Message":")" + std::string(99'000, 'x') +
                        R"("})");
    // A number written as a string is accepted. This message comes last, so once it is visible,
    // the ones before it have been handled. With the long one it makes the two additional lines.
    server->Console.Run(R"(chat-raw Ann {"MsgType":"3","ChannelId":1,"Message":"good"})");
    EXPECT_TRUE(WaitForMessage("good"));
    EXPECT_EQ(Chat().lines.Size(), before + 2);
    EXPECT_EQ(Chat().channels.Size(), 6u);
    EXPECT_TRUE(NetworkClientChatService::Instance().IsConnected());
}
