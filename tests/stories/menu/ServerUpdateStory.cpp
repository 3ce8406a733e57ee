/*
 * Follows the announcement of a server update from the server's console to the banner, and on to
 * the end of the session. Commands run directly on the server, so a test has to wait or
 * synchronize before it looks at the client's banner. The tests also cover cancelled and invalid
 * announcements, signing out during the countdown, and a connection that is lost while the
 * application is in the background.
 */
#include "engine/Application.h"
#include "screens/menu/ServerUpdateManager.h"
#include "screens/menu/SidebarMenuPopup.h"
#include "tests/LogLines.h"
#include "tests/stories/combat/FightStory.h"
#include "ui/popups/OpenPopup.h"

namespace
{
class ServerUpdateStory : public FightStory
{
protected:
    ServerUpdateManager &Banner() { return game->serverUpdate; }
    void Notify(const std::string &command) { server->Console.Run(command); }
};
} // namespace

TEST_F(ServerUpdateStory, CountsDownDuringAFightAndEndsTheSession)
{
    Play(Ann());
    EnterLobby(ThornBoar);
    Begin();
    Notify("update 90");
    ASSERT_TRUE(WaitUntil([&] { return Banner().panel.IsVisible(); }));
    // The command takes seconds: 90 become one minute and 30 seconds.
    EXPECT_EQ(Banner().time.Text(), "Update in 01:30");
    AdvanceTime(1); // until the fighters' opening animation has ended
    TakeScreenshot("update-banner-in-a-fight");
    UsePhone();
    TakeScreenshot("update-banner-in-a-fight-phone");
    Notify("update cancel");
    EXPECT_TRUE(WaitUntil([&] { return !Banner().panel.IsVisible(); }));
    // Goes beyond the 90 seconds of the cancelled update, which must not end the session any more.
    AdvanceTime(95);
    ASSERT_TRUE(NetworkClient::IsConnected());

    Notify("update 3600");
    Synchronize();
    QuitGame(); // the announcement is also sent to players who sign in later
    StartGame();
    Play(Ann());
    ASSERT_TRUE(WaitUntil([&] { return Banner().panel.IsVisible(); }));
    // A new announcement replaces the running countdown of 3600 seconds.
    Notify("update 10");
    Synchronize();
    EXPECT_EQ(Banner().time.Text(), "Update in 00:10");
    AdvanceTime(3.5);
    // 6.5 seconds are left, and the banner rounds them down.
    EXPECT_EQ(Banner().time.Text(), "Update in 00:06");
    TakeScreenshot("update-banner");
    UsePhone();
    TakeScreenshot("update-banner-phone");
    // Together with the 3.5 seconds above, this makes 9.5 of the 10 seconds, so the player must
    // still be connected.
    AdvanceTime(6);
    ASSERT_TRUE(NetworkClient::IsConnected()) << "players are disconnected one after the other";
    // Small steps keep the message from being missed between two checks.
    EXPECT_TRUE(StepUntil([&] { return Message() == Text("game_update_begun"); }, 0.05));
    EXPECT_EQ(Scenes::ActiveScene(), "MainMenu");
}

TEST_F(ServerUpdateStory, ShowsNoBannerForAnInvalidTime)
{
    Play(Ann());
    Notify(R"(raw Ann {"MsgType":94,"UpdateStartTimeUtcTicks":-5})");
    Synchronize();
    EXPECT_FALSE(Banner().panel.IsVisible());
    // A negative time shows no banner, but a positive one in the past counts as an update that is
    // due: the countdown stops at zero instead of going below it.
    Notify(R"(raw Ann {"MsgType":94,"UpdateStartTimeUtcTicks":5})"); // long ago
    Synchronize();
    EXPECT_TRUE(Sees("Update in 00:00"));
    AdvanceTime(4);
    EXPECT_EQ(NextMessage(), Text("game_update_begun"));
}

TEST_F(ServerUpdateStory, ChecksTheConnectionWhenTheWindowGetsTheFocus)
{
    const LogLines log;
    Application::OnApplicationFocus(true);
    Application::OnApplicationPause(true);
    Application::OnApplicationFocus(false);
    // Of the three calls above, just one may lead to a check.
    EXPECT_EQ(log.Count("Not checking active connection outside of Game scene."), 1);

    Play(Ann());
    Application::OnApplicationPause(false);
    Synchronize();
    EXPECT_TRUE(NetworkClient::IsConnected());
    NetworkClient::TcpClient->Dispose(); // as if the connection had closed while the device was suspended
    Application::OnApplicationFocus(true);
    EXPECT_EQ(NextMessage(), Text("connection_lost"));
}

TEST_F(ServerUpdateStory, TheBannerIsHiddenAfterSigningOut)
{
    Play(Ann());
    Notify("update 100");
    ASSERT_TRUE(WaitUntil([&] { return Banner().panel.IsVisible(); }));
    Popups::Open<SidebarMenuPopup>();
    Click(Popup<SidebarMenuPopup>().logOut);
    ASSERT_TRUE(StepUntil([&] { return Message() != ""; }, 0.05));
    EXPECT_FALSE(Banner().panel.IsVisible());
    Notify("update cancel");
    // Goes beyond the announced 100 seconds. A countdown that survived signing out would replace
    // the message about the logout.
    AdvanceTime(110);
    EXPECT_EQ(Message(), Text("you_logged_out"));
}
