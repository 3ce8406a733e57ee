/*
 * Sends server events at moments when the player is typing or clicking, and checks that the popups
 * and messages they bring neither take the input nor react to it too early. One fixture runs
 * through the list of server events, starting each round signed in with popups closed, and records
 * the network messages that simulated input sends directly. The tests then compare this record,
 * the open popup and the text fields with what the player would expect. The other fixture covers
 * the opposite case, where a popup answers the player's own request and Enter may close it at
 * once, and also an error that arrives after the answer.
 */
#include <QTest>

#include "engine/DeploymentConfig.h"
#include "engine/FrameFlag.h"
#include "engine/GameTime.h"
#include "engine/ResponseWait.h"
#include "screens/account/ReviewPromptPopup.h"
#include "screens/chat/ChatboxPopup.h"
#include "screens/clanevents/events/MinigameInvitationPopup.h"
#include "screens/leaderboards/LeaderboardsEntityPopup.h"
#include "screens/leaderboards/LeaderboardsNewPopup.h"
#include "screens/lobby/LobbyManager.h"
#include "screens/menu/SidebarMenuPopup.h"
#include "screens/skilling/LoginPopup.h"
#include "screens/skilling/SkillingContentPage.h"
#include "screens/skilling/UITask.h"
#include "server/account/Password.h"
#include "server/clan/Clans.h"
#include "state/chat/ChatboxManager.h"
#include "tests/stories/together/ActivityStory.h"
#include "tests/stories/together/ClickSequences.h"
#include "tests/stories/together/ScreenTree.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/PopupManager.h"

namespace
{
/// Popups and messages arrive unsolicited while the player types or clicks something else.
class UnsolicitedPopupsStory : public ActivityStory
{
protected:
    void SetUp() override
    {
        // The base class must set up the server first. The rank and the veteran status are
        // assigned before Play() signs Ann in, so they are already in place when her session
        // begins.
        ActivityStory::SetUp();
        server->Console.Run("veteran Ann");
        server->Clans.Find("Lanternkeepers")->Guild.Promote("Ann", GuildRank::deputy);
        Window();
        Play(Ann());
    }

    /// Signs in again if necessary and closes all popups, because some events end the connection.
    void BeginAnew()
    {
        // An earlier event may have ended the connection, so this runs before the state of the
        // client is examined. The result is ignored, because both outcomes are handled below.
        TrySynchronize();
        const auto isInMenu = [] { return Scenes::ActiveScene() == "MainMenu" && !Scenes::IsChanging(); };
        // After a lost connection, waits until the main menu has opened.
        ASSERT_TRUE(StepUntil([&] { return IsPlaying() || isInMenu(); }));
        // The wait above ends either in the game or in the main menu, and only the latter needs a
        // new sign-in.
        if (!IsPlaying())
            ASSERT_NO_FATAL_FAILURE(Play(Ann()));
        // Popups left by the previous event or opened by the sign-in would otherwise be mistaken
        // for those of the next event. The record is cleared last, so that input used for signing
        // in does not count.
        game->popups.CloseAllActivePopups();
        messagesSentByInput = "";
    }
    // The result can be null when no popup is open, so callers must check it before using it.
    BaseHardPopup *Top() { return game->popups.GetMostRecentlyOpenedPopup(); }
    ChatboxPopup &Chat() { return Popup<ChatboxPopup>(); }

    /// Types quickly, without waiting for animations.
    void TypeQuickly(std::string_view keys)
    {
        for (const char key : keys) {
            QTest::keyClick(&Window(), key == '\n' ? '\r' : key);
            AdvanceTime(0.03);
        }
    }
    /// Clicks every widget of a screen that has just opened, before the player could have seen it.
    void ClickEverything(ViewModel &viewModel)
    {
        for (auto *child : ScreenTree::ActiveScreens(viewModel))
            for (const auto *widget : ScreenTree::WidgetsOf(*child))
                if (widget->IsDrawn() && !widget->Bounds().isEmpty())
                    QTest::mouseClick(&Window(), Qt::LeftButton, {}, Input().At(*widget));
        AdvanceTime(0.03); // otherwise messages that the test sends next would count as sent by these clicks
    }

    /// Messages sent because of keys and clicks, which the test simulates between frames. Messages sent
    /// during a frame are automatic and do not count.
    std::string messagesSentByInput;

private:
    // The handler tells the two kinds of messages apart by asking whether a frame is being
    // processed at the moment of sending. It is declared after the string it appends to, so it is
    // destroyed before that string.
    Subscription sending = NetworkClient::OnSending.Subscribe([this](std::string_view text) {
        if (!FrameFlag::IsInFrame())
            messagesSentByInput += text;
    });
};

/// Requested popups accept the Enter key immediately, unlike unsolicited ones.
class RequestedPopupsStory : public ActivityStory
{
protected:
    /// Clicks like a human: the button is released some frames after it was pressed.
    void ClickSlowly(const Widget &widget)
    {
        AdvanceTime(0.3); // waits until animations have ended
        const auto position = Input().At(widget);
        // Press and release are separate events with 0.1 seconds of frames between them, unlike
        // QTest::mouseClick(), which sends both without advancing the game time.
        QTest::mousePress(&Window(), Qt::LeftButton, {}, position);
        AdvanceTime(0.1);
        QTest::mouseRelease(&Window(), Qt::LeftButton, {}, position);
    }
    void ExpectEnterToClose(std::string_view message)
    {
        // The message must contain the expected text before Enter is pressed. Otherwise an empty
        // Message() afterwards would also be found if no message had ever appeared.
        EXPECT_NE(NextMessage().find(message), std::string::npos);
        Type("\n");
        EXPECT_EQ(Message(), "");
    }
};
} // namespace

TEST_F(UnsolicitedPopupsStory, APopupDoesNotTakeKeysFromATextField)
{
    for (const auto *event : ServerEvents) {
        SCOPED_TRACE(event);
        ASSERT_NO_FATAL_FAILURE(BeginAnew());
        ChatboxManager::OpenChat();
        ASSERT_TRUE(WaitUntil([&] { return Chat().IsOpen(); }));
        AdvanceTime(0.3);
        auto &chatInput = Chat().inputArea.input;
        chatInput.SetText("");
        Command(event);
        // Cleared after the command, so that the record holds only what the following keys send.
        messagesSentByInput = "";
        TypeQuickly("I dig copper all night ");
        EXPECT_EQ(messagesSentByInput, "");
        if (!Chat().IsOpen()) // the connection was lost, or a fight has closed all popups
            continue;
        EXPECT_EQ(chatInput.Text(), "I dig copper all night ");
        // Enter must still reach the chat field, which empties it, and not a button of the new
        // popup, which could send a message.
        TypeQuickly("\n");
        EXPECT_EQ(chatInput.Text(), "");
        EXPECT_EQ(messagesSentByInput, "");
        // The event may have opened popups above the chat. Up to three are closed, one per Escape
        // key, and the pause before each key gives a new popup time to start accepting input.
        for (int i = 0; i < 3 && Top() != &Chat(); ++i) {
            AdvanceTime(0.5);
            TypeQuickly("\x1b");
            AdvanceTime(0.2);
        }
        EXPECT_EQ(Top(), &Chat()) << "Escape must return to the chat";
    }
}

TEST_F(UnsolicitedPopupsStory, ANewPopupIgnoresKeysAndClicks)
{
    int popups = 0, toasts = 0;
    for (const auto *event : ServerEvents) {
        SCOPED_TRACE(event);
        ASSERT_NO_FATAL_FAILURE(BeginAnew());
        // Messages of the previous event are hidden and get a second to disappear, because the
        // messages found below are attributed to the current event.
        for (auto &message : SoftPopupManager::Instance()->activeMessages)
            message.Hide();
        AdvanceTime(1);
        Command(event);
        // Long enough for the popup to open, but short enough that it must still ignore input.
        AdvanceTime(0.2);
        if (!TrySynchronize() || !IsPlaying()) // the connection was lost, and the game scene is closed
            continue;
        messagesSentByInput = "";
        if (auto *top = Top(); top && top->TakesInput) {
            ++popups;
            TypeQuickly(" \n\x1b");
            ClickEverything(*top);
            EXPECT_TRUE(top->IsOpen());
        }
        auto &messages = SoftPopupManager::Instance()->activeMessages;
        if (const auto count = messages.Size()) {
            ++toasts;
            // Clicks only the newest message. An unchanged number of messages shows that the
            // clicks did not dismiss it.
            ClickEverything(messages[count - 1]);
            EXPECT_EQ(messages.Size(), count);
        }
        EXPECT_EQ(messagesSentByInput, "");
    }
    // Both checks in the loop are conditional. These minimums make the test fail if the events
    // stop producing popups or messages, instead of passing without having checked anything.
    EXPECT_GE(popups, 3);
    EXPECT_GE(toasts, 3);
}

TEST_F(UnsolicitedPopupsStory, ANewPopupIgnoresKeysDuringAnotherRequest)
{
    for (const auto *event : ServerEvents) {
        SCOPED_TRACE(event);
        ASSERT_NO_FATAL_FAILURE(BeginAnew());
        // Imitates a request of the player that is still waiting for its response when the event
        // arrives. The popup must not be mistaken for that response, which would let it accept
        // Enter immediately.
        ResponseWait::OnPress();
        const auto waiting = ResponseWait::StartIfCausedByPlayer();
        Command(event);
        AdvanceTime(0.5);
        messagesSentByInput = "";
        TypeQuickly(" \n");
        EXPECT_EQ(messagesSentByInput, "");
    }
}

TEST_F(UnsolicitedPopupsStory, ANewPopupAfterAPageChangeIgnoresKeysAndClicks)
{
    game->popups.CloseAllActivePopups();
    // Changes a copy of the deployment and installs it. Together with an account that is five days
    // old and 61 seconds of play, this prepares the review prompt, which the click on the tab then
    // opens.
    auto deployment = *ActiveDeployment();
    deployment.StoreReviewUrl = "https://game.example/reviews";
    SetActiveDeployment(deployment);
    NetworkClient::BackendLoginResult->Account.CreatedUtc = GameTime::Now() - std::chrono::days(5);
    AdvanceTime(61);
    QTest::mouseClick(&Window(), Qt::LeftButton, {}, Input().At(TabOf(Content::Mining)));
    auto &dialog = Popup<ReviewPromptPopup>();
    ASSERT_TRUE(dialog.IsOpen());
    TypeQuickly(" \n\x1b");
    ClickEverything(dialog);
    EXPECT_TRUE(dialog.IsOpen());
    // After a second the popup accepts input, but Space and Enter still leave it open. Escape
    // closes it, which shows that it no longer ignores keys.
    AdvanceTime(1);
    TypeQuickly(" \n");
    EXPECT_TRUE(dialog.IsOpen());
    TypeQuickly("\x1b");
    EXPECT_FALSE(dialog.IsOpen());
}

TEST_F(RequestedPopupsStory, AnErrorAfterTheResponseIgnoresKeys)
{
    Play(Ann());
    Open(Content::Mining);
    Click(ActivePage<SkillingContentPage>().FindTile(0)->button);
    Synchronize();
    // The running task proves that the response to the click has arrived, so the error that
    // follows cannot belong to the click and must survive Space and Enter.
    ASSERT_EQ(CurrentActivities(), "Task");
    Command("error Ann GenericFailure");
    Type(" \n");
    EXPECT_NE(Message(), "");
}

TEST_F(RequestedPopupsStory, EnterConfirmsARequestedPopup)
{
    // The server needs an account with this address and password, both for the reset request and
    // for the sign-in by email below.
    Ann().Email = "ann@farrow.test";
    Ann().PasswordHash = Password::Hash("lamp oil 77");
    Click(GetViewModel<LobbyManager>().LoginUI.forgotPassword);
    Type("ann@farrow.test\n");
    ExpectEnterToClose(Text("successful_account_reset"));

    Click(GetViewModel<LobbyManager>().LoginUI.email);
    Type("ann@farrow.test\tlamp oil 77\n");
    ASSERT_TRUE(StepUntil([&] { return Popup<LoginPopup>().IsOpen(); }));
    Type("\n");
    EXPECT_FALSE(Popup<LoginPopup>().IsOpen());

    Popups::Open<LeaderboardsNewPopup>();
    ASSERT_TRUE(StepUntil([&] { return !Popup<LoadingPopup>().IsOpen(); }));
    auto &lists = Popup<LeaderboardsNewPopup>().topLists;
    Click(Popup<LeaderboardsNewPopup>().panels.tabs[2].button);
    Click(lists.entityName);
    Type("runa\n");
    ASSERT_TRUE(WaitUntil([&] { return Popup<LeaderboardsEntityPopup>().IsOpen(); }));
    // The question mark must not end up in the search field below the popup, which therefore still
    // contains "runa". Once the popup is closed, the next question mark does reach the field, and
    // searching for "runa?" finds nobody.
    Type("?\x1b");
    EXPECT_FALSE(Popup<LeaderboardsEntityPopup>().IsOpen());
    EXPECT_EQ(lists.entityName.Text(), "runa");
    Type("?\n");
    ExpectEnterToClose("They might be unranked or not exist.");
    game->popups.CloseAllActivePopups();

    Begin(Activity::RaidLobby);
    auto &name = ActivePage<RaidsContentPage>().lobby.recruiting.username;
    Click(name);
    Type("Zzz\n");
    ExpectEnterToClose(Text("player_not_found_by_username"));
    Click(name);
    // The same failing search is repeated with the button instead of the Enter key, so both ways
    // of sending a request are covered.
    ClickSlowly(ActivePage<RaidsContentPage>().lobby.recruiting.invite);
    ExpectEnterToClose(Text("player_not_found_by_username"));

    // An invitation by another player must not take the Enter key meant for the requested popup.
    name.Change("Runa");
    Type("\n");
    Command("event-offer mining 30");
    Type("\n");
    EXPECT_TRUE(Popup<MinigameInvitationPopup>().IsOpen());
}

TEST_F(RequestedPopupsStory, EnterClosesTheSignOutMessage)
{
    Play(Ann());
    Popups::Open<SidebarMenuPopup>();
    ClickSlowly(Popup<SidebarMenuPopup>().logOut);
    ExpectEnterToClose(Text("you_logged_out"));
}
