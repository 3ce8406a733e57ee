/*
 * Drives the lobby through sign-ins that fail, are cancelled or time out, then checks the message
 * and the state that remains. The fixture's helpers either provoke a problem, with other
 * deployments or a delayed account service, or prove recovery: many tests end with a complete
 * sign-in, which shows that nothing left from the failed attempt blocks the next one.
 * BeginSlowSignIn and AwaitSlowResponse belong together, around one delayed response. The build
 * version and the deployments belong to the whole process, so the fixture puts them back after
 * each test.
 */
#include "engine/DeploymentConfig.h"
#include "engine/PersistentData.h"
#include "screens/lobby/GameVersionChecker.h"
#include "screens/lobby/SavedProfiles.h"
#include "session/AuthenticationLogic.h"
#include "session/GameManager.h"
#include "session/MultiLogDetector.h"
#include "session/RememberedLogin.h"
#include "session/UpdateAvailablePopup.h"
#include "tests/Texts.h"
#include "tests/stories/lobby/LobbyStory.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/Popups.h"

namespace
{
class FailedSignInStory : public LobbyStory
{
protected:
    // This is a copy, taken before the test body runs. It stays unchanged when a test assigns a
    // new configuration to Instance().
    const DeploymentConfig usualDeployments = DeploymentConfig::Instance();
    const ReservedPort unusedPort;

    FailedSignInStory() { AddAccount("ada"); }
    ~FailedSignInStory() override
    {
        // Restoring in the destructor also covers tests that a failed ASSERT ends early.
        Application::SetVersion("1.0");
        DeploymentConfig::Instance() = usualDeployments;
    }

    /// Closes the error message, and expects that the next sign-in from the form succeeds.
    void ExpectSignInToWork()
    {
        CloseMessage();
        // Checked before the sign-in, because a popup or loading tip left over from the failure
        // would otherwise go unnoticed behind the new attempt.
        EXPECT_FALSE(game->popups.GetMostRecentlyOpenedPopup());
        EXPECT_FALSE(Lobby().tips.IsActive());
        BeginSignIn("ada");
        EXPECT_TRUE(ReachesGame());
    }

    /// Makes these deployments available, all on this test's server. The first one is active.
    void UseDeployments(std::initializer_list<DeploymentTarget> targets)
    {
        std::vector<DeploymentInfo> deployments;
        // emplace_back returns the new element, so each entry is a copy of the active deployment
        // in which just the target differs.
        for (const auto target : targets)
            deployments.emplace_back(*ActiveDeployment()).Target = target;
        // The first target is dereferenced here, so the list must not be empty.
        DeploymentConfig::Instance() = DeploymentConfig(*targets.begin(), deployments);
        // The game starts after the configuration is replaced, so that the lobby comes up with the
        // new deployments.
        StartGame();
    }

    /// Begins a sign-in to which the account service responds after five seconds.
    void BeginSlowSignIn(const std::string &username = "ada", const std::string &password = Secret)
    {
        auto &requests = server->WebApi.Requests["/Account/v1/sign-in/email"];
        server->WebApi.Delay = 5;
        BeginSignIn(username, password);
        // The lambda copies the count into before when it is created, but reads requests through
        // the reference at each step. If the count was 0, the wait ends when it becomes 1.
        ASSERT_TRUE(StepUntil([&, before = requests] { return requests > before; }));
        // Reset only after the request has been counted. This response stays slow, while later
        // requests get their answers without delay.
        server->WebApi.Delay = 0;
    }
    void AwaitSlowResponse()
    {
        // Passes the five seconds of the delay, then keeps stepping for another 0.2 seconds so
        // that the client can process the response. The second wait is meant to run out, so its
        // result is not checked.
        AdvanceTime(5);
        StepUntil([end = Clock::Now() + 0.2] { return Clock::Now() > end; });
    }
};
} // namespace

TEST_F(FailedSignInStory, EmptyFieldsAndAWrongPasswordShowAnError)
{
    // The line breaks take turns: one submits the form, and the next closes the message that this
    // caused.
    Type("\n");
    EXPECT_EQ(Message(), Text("enter_email"));
    Type("\n");
    Type("ada@farrow.test\n");
    EXPECT_EQ(Message(), Text("enter_password"));
    Type("\n");
    // The tab moves from the e-mail to the password. The text is one character shorter than
    // Secret, which ends in 77.
    Type("\tlamp oil 7\n");
    EXPECT_TRUE(NextMessage().ends_with("E-mail or password is wrong."));
    EXPECT_FALSE(NetworkClient::CanConnect);
    TakeScreenshot("lobby-wrong-password");
    Type("\n");
    // Adds the missing character: "lamp oil 7" becomes "lamp oil 77". This works only if the error
    // has left both fields filled in.
    Type("7\n"); // the cursor is still in the field
    EXPECT_TRUE(ReachesGame());
}

TEST_F(FailedSignInStory, ExplainsErrorsInThePlayersLanguage)
{
    ASSERT_TRUE(StepThrough(LocalizationManager::SetupLanguage(Language::German, true)));
    BeginSignIn("ada", "another");
    EXPECT_TRUE(NextMessage().ends_with("E-Mail-Adresse oder Passwort ist falsch.")) << Message();
    // The language is shared by the whole process and this fixture's destructor does not reset it,
    // so the test does it here.
    UseEnglish();
}

TEST_F(FailedSignInStory, AnUnavailableAccountServiceShowsAnError)
{
    // Without a server the request cannot connect at all. The second half of the test covers the
    // other case, a service that accepts the request but does not answer in time.
    server.reset();
    BeginSignIn("ada");
    EXPECT_TRUE(NextMessage().ends_with(Text("account_service_not_started")));
    TakeScreenshot("lobby-dead-service");
    CloseMessage();

    StartServer();
    server->WebApi.Delay = 60;
    Form().playAsGuest.click();
    // The answer would take 60 seconds, so the message after about ten seconds must come from the
    // client's own time limit.
    AdvanceTime(10.2);
    EXPECT_TRUE(NextMessage().ends_with(Text("account_service_timeout")));
    // Without this, the sign-in that proves the recovery would wait for 60 seconds too.
    server->WebApi.Delay = 0;
    ExpectSignInToWork();
}

TEST_F(FailedSignInStory, AnUnavailableGameServerShowsAnError)
{
    auto elsewhere = *ActiveDeployment();
    // Just the port of the game server changes. The account service still accepts the sign-in, so
    // the attempt fails at the second step, the connection to the game.
    elsewhere.ServerPort = unusedPort;
    SetActiveDeployment(elsewhere);
    BeginSignIn("ada");
    EXPECT_EQ(NextMessage(), Text("server_unresponsive"));
    TakeScreenshot("lobby-dead-game-server");
    // The configuration still holds the entry with the working port, so it can be taken from
    // there.
    SetActiveDeployment(*DeploymentConfig::Instance().GetActiveDeployment());
    ExpectSignInToWork();
}

TEST_F(FailedSignInStory, MissingGameDataShowsAnError)
{
    QuitGame();
    server.reset();
    // The stored copy goes after the game and the server have stopped. The next launch then finds
    // game data neither on the device nor on the network.
    PersistentData::Delete("Development");
    Launch();
    EXPECT_EQ(NextMessage(), Text("failed_to_fetch_databases"));
    EXPECT_FALSE(Form().signIn.IsInteractable());
    TakeScreenshot("lobby-no-game-data");
    // Closing the message starts the next attempt to load, so the server must be running before
    // that.
    StartServer();
    CloseMessage();
    ASSERT_TRUE(StepUntil([&] { return Form().signIn.IsInteractable(); }));
    EXPECT_FALSE(Lobby().databaseLoading.IsVisible());
}

TEST_F(FailedSignInStory, ABuildWithoutTheServersKeyShowsAnError)
{
    auto deployment = *ActiveDeployment();
    deployment.ServerPublicKey.clear();
    DeploymentConfig::Instance() = DeploymentConfig(deployment.Target, {deployment});
    StartGame();
    // The problem is found at the start and not at the first attempt: both ways to sign in are
    // disabled before anything is clicked.
    EXPECT_FALSE(Form().signIn.IsInteractable());
    EXPECT_FALSE(Form().playAsGuest.IsInteractable());
    TakeScreenshot("lobby-no-key");
    EXPECT_TRUE(Sees(QString::fromStdString(Text("build_without_server_key"))));
    UsePhone();
    TakeScreenshot("lobby-no-key-phone");
}

TEST_F(FailedSignInStory, TheResponseToACancelledSignInIsIgnored)
{
    // Another password than ada's, so that the checks at the end can tell whose login was saved.
    AddAccount("bo").PasswordHash = Password::Hash("another");
    // With this option on, a late response that was wrongly accepted would save a login. That
    // makes the mistake visible in RememberedLogin.
    Form().remember.toggle();
    BeginSlowSignIn();
    TakeScreenshot("lobby-signing-in");
    EXPECT_FALSE(Popup<LoadingPopup>().background.IsVisible());
    Click(Popup<LoadingPopup>().cancel);
    TakeScreenshot("lobby-cancelled");
    AwaitSlowResponse();
    EXPECT_TRUE(Form().IsActive());
    EXPECT_FALSE(NetworkClient::TcpClient);
    EXPECT_EQ(RememberedLogin::Email(), "");

    BeginSlowSignIn();
    Type("\x1b");
    // Keeps the two attempts apart. If ada's request arrives at 0 seconds, its response is due at
    // 5 and bo's at about 5.5, so ada's comes while the client is waiting for bo's.
    AdvanceTime(0.5);
    BeginSlowSignIn("bo", "another"); // the response to the first attempt arrives before this one's
    AwaitSlowResponse();
    ASSERT_TRUE(ReachesGame());
    // If the client took the old response for the new one, ada would show up here, in the saved
    // password or as an additional profile.
    EXPECT_EQ(NetworkClient::OurUsername, "bo");
    EXPECT_EQ(RememberedLogin::Password(), "another");
    ASSERT_EQ(SavedProfiles::Load().size(), 1);
    EXPECT_EQ(SavedProfiles::Load()[0].Username, "bo");
}

TEST_F(FailedSignInStory, CanBeCancelledWhileConnecting)
{
    bool cancelled = false;
    // Cancels from inside the event, after the account service has accepted the sign-in and before
    // the game server is reached. Waiting for a certain time could miss this short moment. The
    // variable answers keeps the subscription until the test ends.
    auto answers = AuthenticationLogic::OnLoginSuccessful.Subscribe([&](auto &) {
        Form().OnCancelLogin();
        cancelled = true;
    });
    auto nowhere = *ActiveDeployment();
    // Nothing answers on this port, so an attempt that went on in spite of the cancellation would
    // end in an error message. The test expects none below.
    nowhere.ServerPort = unusedPort;
    SetActiveDeployment(nowhere);
    BeginSignIn("ada");
    ASSERT_TRUE(StepUntil([&] { return cancelled; }));
    EXPECT_FALSE(NetworkClient::TcpClient);
    AwaitSlowResponse();
    EXPECT_EQ(Message(), "");
    EXPECT_TRUE(Form().IsActive());
}

TEST_F(FailedSignInStory, OnlyAChangeOfDeploymentCancelsTheSignIn)
{
    UseDeployments({DeploymentTarget::Development, DeploymentTarget::Stage});
    BeginSlowSignIn();
    // Raises the event by hand during the sign-in. The form must stay hidden, which shows that the
    // attempt goes on.
    LocalizationManager::OnLanguageSet();
    EXPECT_FALSE(Form().IsActive());
    EXPECT_EQ(LoginUI::CachedEmail, EmailOf("ada"));

    Routines change;
    // Started without waiting for its end, so that the state in between can be checked: the form
    // is back at once, but its button stays disabled until the new deployment is ready.
    change.Start(GameManager::Instance().ForceSetDeploymentTargetAndResetData(DeploymentTarget::Stage));
    EXPECT_TRUE(Form().IsActive());
    EXPECT_FALSE(Form().signIn.IsInteractable());
    ASSERT_TRUE(StepUntil([&] { return Form().signIn.IsInteractable(); }));
    // The response from before the change arrives now and must not open a connection.
    AwaitSlowResponse();
    EXPECT_FALSE(NetworkClient::TcpClient);
    ExpectSignInToWork();
}

TEST_F(FailedSignInStory, TheFourthAccountOfADayIsRejected)
{
    UseDeployments({DeploymentTarget::Production});
    // Three saved addresses use up the day's limit, which makes di the fourth account.
    for (const char *name : {"ada", "bo", "cy"})
        MultiLogDetector::SaveEmailToFile(EmailOf(name));
    AddAccount("di");
    BeginSignIn("di");
    EXPECT_EQ(NextMessage(), Text("daily_login_limit_reached"));
    EXPECT_FALSE(NetworkClient::IsConnected());
    CloseMessage();

    // A guest is not turned away at the sign-in. The warning comes with the choice of a mode and
    // lies above the question, which is still open after the warning is closed.
    Form().playAsGuest.click();
    ASSERT_TRUE(ReachesModeChoice());
    Lobby().modeSelection.defaultMode.click();
    EXPECT_EQ(Message(), Text("account_limit_reached_warning"));
    CloseMessage();
    EXPECT_EQ(Popup<ConfirmationPopup>().question.Text(), Text("default_mode_confirmation_text"));
    EXPECT_TRUE(Popup<ConfirmationPopup>().IsOpen());

    NetworkClient::Disconnect({}, true, true);
    // ada is one of the three saved addresses, so this sign-in does not count as another account
    // and succeeds.
    ExpectSignInToWork();
}

TEST_F(FailedSignInStory, ALostConnectionWhileTheGameLoadsReturnsToTheForm)
{
    // Drops the connection at the moment the login data arrives, when the client is about to leave
    // the lobby.
    auto arrivals = NetworkClient::OnLoginDataReceived.Subscribe(
        [](auto &) { NetworkClient::Disconnect(Text("connection_lost"), true, true); });
    BeginSignIn("ada");
    NextMessage();
    // Leaves time for a scene change that had already begun. The lobby must still be active
    // afterwards, with the message open.
    AdvanceTime(2.5);
    EXPECT_EQ(Scenes::ActiveScene(), "MainMenu");
    EXPECT_EQ(Message(), Text("connection_lost"));
}

TEST_F(FailedSignInStory, TheConnectionLostMessageTakesTheEnterKey)
{
    Window();
    Play(*server->Players.Find("ada"));
    Popups::ShowLocalized("vault_is_full"); // has the keyboard focus
    AdvanceTime(0.5);
    server.reset();
    // The scene's name alone is not enough, because the change may still be running when it is
    // already MainMenu.
    ASSERT_TRUE(StepUntil([] { return Scenes::ActiveScene() == "MainMenu" && !Scenes::IsChanging(); }));
    ASSERT_EQ(NextMessage(), Text("connection_lost"));
    AdvanceTime(2.1); // until the form accepts input
    // Neither key may reach the form or close the message. An x in the e-mail field, or a message
    // about missing input, would show that the form had the focus. After Escape, the letter typed
    // next does land in the field.
    Type("x\n");
    EXPECT_EQ(Message(), Text("connection_lost"));
    EXPECT_EQ(Form().email.Text(), "");
    Type("\x1b");
    EXPECT_EQ(Message(), "");
    Type("a");
    EXPECT_EQ(Form().email.Text(), "a");
}

TEST_F(FailedSignInStory, ALostConnectionClosesTheTakeoverDialog)
{
    // A second session occupies the account, which makes the client ask whether to take it over.
    // The variable keeps that session for the rest of the test.
    const auto elsewhere = Join(*server->Players.Find("ada"));
    BeginSignIn("ada");
    ASSERT_TRUE(StepUntil([&] { return Popup<ConfirmationPopup>().IsOpen(); }));
    // The server disappears while the question is open. The error must replace it, since there is
    // no one left to receive an answer.
    server.reset();
    EXPECT_EQ(NextMessage(), Text("connection_lost"));
    StartServer();
    ExpectSignInToWork();
}

TEST_F(FailedSignInStory, ATakeoverWithoutAResponseTimesOut)
{
    const auto elsewhere = Join(*server->Players.Find("ada"));
    BeginSignIn("ada");
    ASSERT_TRUE(StepUntil([&] { return Popup<ConfirmationPopup>().IsOpen(); }));
    // The server stays connected but stops answering, so the client notices no lost connection and
    // has to rely on its time limit.
    server->Console.Run("silence on");
    Popup<ConfirmationPopup>().accept.click();
    AdvanceTime(0.5);
    EXPECT_TRUE(Popup<LoadingPopup>().IsOpen());
    // Together with the half second above, 16.5 seconds pass after the player accepts. The loading
    // popup must have given way to the message by then.
    AdvanceTime(16);
    EXPECT_EQ(Message(), Text("login_timed_out_message"));
    EXPECT_TRUE(Form().IsActive());
}

TEST_F(FailedSignInStory, AnOutdatedBuildCanOnlyUpdateOrQuit)
{
    // Set before the start, because the client compares the versions while the lobby opens.
    server->WebApi.RequiredBuildVersion = server->WebApi.LatestBuildVersion = 1.5;
    StartGame();
    auto &popup = Popup<UpdateAvailablePopup>();
    ASSERT_TRUE(StepUntil([&] { return popup.IsOpen(); }));
    TakeScreenshot("lobby-outdated-build");
    // Tries two ways around the popup: a click on the form behind it, and closing all popups. One
    // second later it must be open, whether it stayed or came back.
    Click(Form().playAsGuest);
    Popups::CloseAll();
    AdvanceTime(1);
    EXPECT_TRUE(popup.IsOpen());
    EXPECT_TRUE(Form().IsActive());
}

TEST_F(FailedSignInStory, TheUpdateOfferIsShownAfterTheReasonForADisconnect)
{
    Play(*server->Players.Find("ada"));
    // Raised after the player has entered the game, so the offer first becomes due on the return
    // to the lobby.
    server->WebApi.LatestBuildVersion = 1.31;
    NetworkClient::Disconnect("The reason", true, true);
    EXPECT_EQ(NextMessage(), "The reason");
    // Waits until the list of build versions is loaded.
    StepUntil([end = Clock::Now() + 0.5] { return Clock::Now() > end; });
    // The offer could be shown by now, but it must wait until the player has closed the reason.
    EXPECT_EQ(Message(), "The reason");
    CloseMessage();
    EXPECT_EQ(NextMessage(), LocalizationManager::GetLocalizedValue("new_build_available", "1.31"));
    TakeScreenshot("lobby-newer-build");
    ExpectSignInToWork();
}

TEST_F(FailedSignInStory, AnUnreleasedBuildUsesTheStageServers)
{
    // The server permits the redirect in all cases, so a false result comes from the build's
    // version alone.
    server->WebApi.RedirectsToStage = true;
    // Versions are compared as numbers, and small differences do not count: 1.299 against 1.29 is
    // no redirect, but 1.31 against 1.3 is. The pair 1.15 and 1.14 checks that binary rounding
    // does not hide a difference of 0.01. A version that is not a number never redirects.
    const struct {
        const char *own;
        double required;
        bool redirected;
    } cases[]{{"1.30", 1.3, false},
              {"1.299", 1.29, false},
              {"1.31", 1.3, true},
              {"1.15", 1.14, true},
              {"x", 1, false}};
    for (const auto &build : cases) {
        Application::SetVersion(build.own);
        // The case is a parameter and not a capture. A coroutine copies its parameters into its
        // own frame, while captures stay in the lambda object.
        StepThrough([](auto build) -> Routine<> {
            const bool redirected = co_await GameVersionChecker::ShouldRedirectToStage({build.required, 0});
            EXPECT_EQ(redirected, build.redirected) << build.own;
        }(build));
    }

    QuitGame();
    Application::SetVersion("1.1");
    // The client remembers that it has checked. Without this reset, the next start could skip the
    // check.
    GameVersionChecker::CheckedForStageRedirect = false;
    UseDeployments({DeploymentTarget::Development, DeploymentTarget::Stage});
    // No input is needed: the client starts with Development, the first entry, and must move to
    // Stage by itself.
    EXPECT_TRUE(StepUntil([&] {
        return ActiveDeployment()->Target == DeploymentTarget::Stage && Form().signIn.IsInteractable();
    }));
}
