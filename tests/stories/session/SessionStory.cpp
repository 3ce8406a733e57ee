/*
 * Drives a client session from sign-in to its end and checks that the player learns the right
 * reason once. Tests sign in through NetworkClient::SetupClient, then cause trouble with a server
 * console command, a delayed or failing web response or a second client, and step the clock until
 * the client has reacted. The fixture records each reported disconnect in endReasons, which
 * ExpectSessionEnd compares with the message in the main menu. NetworkClient keeps its state in
 * static members, so a test that signs in repeatedly has to clear the old session itself.
 */
#include <thread>

#include "data/loading/FullReadonlyDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/Application.h"
#include "engine/LocalizationManager.h"
#include "messages/CombatMessages.h"
#include "session/ReceivedMessages.h"
#include "session/UpdateAvailablePopup.h"
#include "tests/LogLines.h"
#include "tests/stories/Story.h"
#include "ui/popups/ConfirmationPopup.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
class SessionStory : public Story
{
protected:
    LogLines log;
    std::vector<std::string> endReasons;
    // Declared after endReasons, so it is destroyed first and no handler writes to a destroyed
    // vector.
    Subscription disconnects = NetworkClient::OnDisconnectedFromServer.Subscribe(
        [this](auto &reason) { endReasons.push_back(reason); });

    /// Replaces the scenes by empty ones, which do not use the session.
    void SetUp() override
    {
        NetworkClient::CanConnect = true; // an earlier test may have cancelled its sign-in
        StartGame();
        for (const auto *name : {"MainMenu", "Game"})
            Scenes::Add(name, [] { return std::make_unique<Scene>(); });
        Enter("MainMenu");
        endReasons.clear();
    }
    // The version is shared by the whole process, and a test may have lowered it.
    ~SessionStory() override { Application::SetVersion("1.0"); }

    void Enter(const std::string &scene)
    {
        Scenes::Load(scene);
        ASSERT_TRUE(StepUntil([&] { return !Scenes::IsChanging(); }));
    }
    void SignIn(const BackendLoginResult &result)
    {
        NetworkClient::SetupClient(result);
        // Login data left over from an earlier session would satisfy this at once, so callers
        // reset SessionLoginData before they sign in again.
        ASSERT_TRUE(StepUntil([] { return NetworkClient::SessionLoginData.has_value(); }));
    }
    /// Signs Ada in on a second device. Returns the confirmation dialog for ending the first session.
    ConfirmationPopup &SignInOnSecondDevice(BareClient &other)
    {
        const auto account = Register("Ada");
        other.SignIn(account.SessionTicket, server->WebApi.ConfigVersion());
        // The other client must hold the session before the game signs in, so its login data is
        // awaited first.
        other.Receive<LoginDataMessage>();
        NetworkClient::SetupClient(account);
        // ASSERT_TRUE needs a function without a return value, so this helper uses EXPECT_TRUE.
        EXPECT_TRUE(StepUntil([&] { return Popup<ConfirmationPopup>().IsVisible(); }));
        return Popup<ConfirmationPopup>();
    }
    /// Signs Ada in and opens the game scene.
    void SignInAndOpenGame()
    {
        SignIn(Register("Ada"));
        Enter("Game");
    }
    void Command(const std::string &command) { server->Console.Run(command); }
    /// Expects that the session has ended exactly once, and that the main menu shows the reason.
    void ExpectSessionEnd(const std::string &reason)
    {
        EXPECT_TRUE(StepUntil([&] { return Message() == reason; })) << Message();
        // Leaves a minute for late reactions, such as a heartbeat that notices the closed
        // connection. A second report would make endReasons longer than one entry.
        Clock::Step(30);
        Clock::Step(30);
        EXPECT_EQ(endReasons, std::vector{reason});
        EXPECT_EQ(Message(), reason);
        EXPECT_EQ(Scenes::ActiveScene(), "MainMenu");
        EXPECT_FALSE(NetworkClient::TcpClient);
    }
};
} // namespace

TEST_F(SessionStory, SignsInAndStaysConnected)
{
    SignIn(Register("Ada"));
    EXPECT_EQ(NetworkClient::OurUsername, "Ada");
    GameMode chosen{};
    const auto choice =
        NetworkClient::OnGameModeSelectionMessageReceived.Subscribe([&](GameMode mode) { chosen = mode; });
    NetworkClient::SendData(SelectGameModeMessage{.GameMode = GameMode::Ironman});
    EXPECT_TRUE(StepUntil([&] { return chosen == GameMode::Ironman; }));
    EXPECT_EQ(NetworkClient::SessionLoginData->GameMode, GameMode::Ironman);

    // Five minutes pass on the clock. After each of them, the short wait lets replies arrive
    // before the next jump.
    for (int minutes = 0; minutes < 5; ++minutes) {
        Clock::Step(60); // heartbeats and the server's keep-alive requests are sent
        StepUntil([end = Clock::Now() + 0.1] { return Clock::Now() > end; });
    }
    EXPECT_TRUE(NetworkClient::IsConnected());
    EXPECT_TRUE(endReasons.empty());
}

TEST_F(SessionStory, AnotherClientTakesOver)
{
    const auto account = Register("Ada");
    SignIn(account);
    Enter("Game");
    BareClient other(port);
    other.SignIn(account.SessionTicket, server->WebApi.ConfigVersion(), true);
    ExpectSessionEnd(GetLocalizedValue("signed_in_elsewhere"));
}

TEST_F(SessionStory, AsksBeforeItTakesOver)
{
    BareClient other(port);
    auto &dialog = SignInOnSecondDevice(other);
    EXPECT_EQ(dialog.question.Text(), GetLocalizedValue("already_logged_in"));
    dialog.accept.click();
    EXPECT_TRUE(StepUntil([] { return NetworkClient::SessionLoginData.has_value(); }));
    EXPECT_TRUE(other.IsDisconnected());
}

TEST_F(SessionStory, KeepsTheOtherSessionIfThePlayerDeclines)
{
    BareClient other(port);
    SignInOnSecondDevice(other).decline.click();
    EXPECT_FALSE(NetworkClient::TcpClient);
    EXPECT_EQ(Message(), "");
    // The message reaches the other client only if its session is still alive after the player
    // declined.
    Command("error Ada 9");
    other.Receive<ErrorMessage>();
}

TEST_F(SessionStory, AnOldBuildMustUpdate)
{
    Application::SetVersion("0.9");
    NetworkClient::SetupClient(Register("Ada"));
    auto &update = Popup<UpdateAvailablePopup>();
    EXPECT_TRUE(StepUntil([&] { return update.IsVisible(); }));
    EXPECT_FALSE(NetworkClient::TcpClient);
    EXPECT_FALSE(NetworkClient::SessionLoginData);
}

TEST_F(SessionStory, AnUpdateDuringPlayIsShownInTheMainMenu)
{
    SignInAndOpenGame();
    // The newer build has to be announced before the error arrives, because the client answers
    // that error by checking for an update. Without a newer build it shows a server error, as in
    // the next test.
    Command("build 1.5");
    Command("error Ada OutdatedClient");
    auto &update = Popup<UpdateAvailablePopup>();
    ASSERT_TRUE(StepUntil([&] { return update.IsOpen(); }));
    EXPECT_EQ(Scenes::ActiveScene(), "MainMenu");
    // Closing all popups must not get rid of the request to update.
    game->popups.CloseAllActivePopups();
    Clock::Step(1);
    EXPECT_TRUE(update.IsVisible());
    EXPECT_FALSE(NetworkClient::TcpClient);
}

TEST_F(SessionStory, ACurrentBuildRejectedAsOutdatedShowsAServerError)
{
    SignInAndOpenGame();
    Command("error Ada OutdatedClient");
    ExpectSessionEnd(GetLocalizedValue("client_build_ahead_of_server_info"));
}

TEST_F(SessionStory, ALateBuildCheckDoesNotEndANewSession)
{
    SignInAndOpenGame();
    // Holds back the answer to the build check that the error starts, so that it arrives during
    // the next session.
    server->WebApi.Delay = 5;
    bool receivedError = false;
    const auto messageSubscription =
        NetworkClient::OnNetworkMessageReceived.Subscribe([&](auto, auto &) { receivedError = true; });
    Command("error Ada OutdatedClient");
    // The old session may end only after the error has arrived, or no build check would be under
    // way.
    ASSERT_TRUE(StepUntil([&] { return receivedError; }));
    // With these arguments the disconnect is not reported, which the check for empty endReasons at
    // the end relies on.
    NetworkClient::Disconnect({}, false, false);
    NetworkClient::SessionLoginData.reset();
    SignIn(Register("Bo"));

    Clock::Step(5);
    server->WebApi.Delay = 0;
    // Waits for a second build check. The response to the first one has then arrived as well. The first check
    // belongs to the old session, so its response must not end the new one.
    ASSERT_TRUE(StepThrough([]() -> Routine<> { co_await UpdateAvailablePopup::CompareVersions(); }()));
    EXPECT_TRUE(NetworkClient::IsConnected());
    EXPECT_TRUE(endReasons.empty());
}

TEST_F(SessionStory, ReloadsChangedGameData)
{
    const int version = server->WebApi.ConfigVersion();
    server->WebApi.SetConfigVersion(version + 1);
    SignIn(Register("Ada"));
    EXPECT_EQ(SettingsDatabase::SharedSettings().ConfigVersion, version + 1);
    EXPECT_TRUE(endReasons.empty());
}

TEST_F(SessionStory, ReloadsGameDataThatChangedWithoutANewVersion)
{
    const int before = server->WebApi.ConfigVersion();
    // The version number stays the same while the content changes, so comparing versions alone
    // would miss it.
    ChangeGameData([](Json &data) { data.at("SharedSettings").at("Settings").at("GuildMaxMembers") = 3; });
    // Both sides start anew: the server with the changed data, the client with the copy it saved
    // before.
    server.reset();
    StartServer();
    StartGame();
    endReasons.clear(); // of the client that has quit
    ASSERT_EQ(SettingsDatabase::SharedSettings().ConfigVersion, before)
        << "the client starts with its saved data";
    SignIn(Register("Ada"));
    EXPECT_EQ(SettingsDatabase::SharedSettings().GuildMaxMembers, 3);
    EXPECT_TRUE(endReasons.empty());
}

TEST_F(SessionStory, EndsWhenTheGameDataStaysOutdated)
{
    const auto oldGameData = server->WebApi.GameData;
    server->WebApi.SetConfigVersion(99);
    NetworkClient::SetupClient(Register("Ada"));
    ASSERT_TRUE(StepUntil([] { return NetworkClient::IsConnected(); }));
    // The server announces version 99, but the old data is put back the moment the client begins
    // to fetch it. The download therefore never matches, and the session has to end instead of
    // trying forever.
    const auto restoring =
        NetworkClient::OnBeginRestoringConfigMatch.Subscribe([&] { server->WebApi.GameData = oldGameData; });
    ExpectSessionEnd(GetLocalizedValue("failed_to_fetch_databases"));
}

TEST_F(SessionStory, EndsWhenTheGameDataCannotBeDownloaded)
{
    Command("data 99");
    server->WebApi.ForcedStatuses = {{"/Configuration/game-data", 500}, {"/configData.json", 500}};
    bool restored = false;
    const auto messageSubscription =
        NetworkClient::OnConfigVersionMatchRestored.Subscribe([&] { restored = true; });
    NetworkClient::SetupClient(Register("Ada"));
    ASSERT_TRUE(StepUntil([&] { return !endReasons.empty(); }));
    EXPECT_EQ(endReasons, std::vector{GetLocalizedValue("failed_to_fetch_databases")});
    EXPECT_FALSE(restored || NetworkClient::TcpClient);
}

TEST_F(SessionStory, DoesNotStartWithIncompleteGameData)
{
    const auto account = Register("Ada");
    const auto validGameData = server->WebApi.GameData;
    const int oldVersion = server->WebApi.ConfigVersion();
    // The new version of the game data is damaged. The server then sends the same version without the damage,
    // or the old version again.
    for (const int nextVersion : {oldVersion + 1, oldVersion}) {
        SCOPED_TRACE(nextVersion);
        // Puts server and client back to the old valid data, so that the second pass does not
        // start with what the first has loaded.
        server->WebApi.GameData = validGameData;
        server->WebApi.SetConfigVersion(oldVersion);
        ASSERT_TRUE(FullReadonlyDatabase::SetupDatabasesFromConfigData(
            ConfigData::FromWebApi(server->WebApi.GameData)));

        auto damaged = ParseJson(validGameData);
        // The duplicate item id makes the table invalid. With an old version of 7, the damaged
        // data has version 8; the retry then offers valid data as 8 in the first pass and as 7 in
        // the second.
        damaged.as_object()["Items"] = ParseJson(R"({"Items": [{"ItemId": 1}, {"ItemId": 1}]})");
        server->WebApi.GameData = WriteJson(damaged);
        server->WebApi.SetConfigVersion(oldVersion + 1);
        NetworkClient::SetupClient(account);
        ExpectSessionEnd(GetLocalizedValue("failed_to_fetch_databases"));

        server->WebApi.GameData = validGameData;
        server->WebApi.SetConfigVersion(nextVersion);
        SignIn(account);
        EXPECT_NO_THROW(ItemDatabase::GetItem(ItemDatabase::GOLD_ITEM_ID));
        EXPECT_EQ(SettingsDatabase::SharedSettings().ConfigVersion, nextVersion);

        NetworkClient::Disconnect({}, false, false);
        NetworkClient::SessionLoginData.reset();
        game->popups.CloseAllActivePopups();
        endReasons.clear();
        // The same account signs in again in the next pass, which would meet a confirmation if the
        // server still had it signed in.
        ASSERT_TRUE(StepUntil([&] { return server->GameServer.SignedInExceptBots().empty(); }));
    }
}

TEST_F(SessionStory, EndsWhenTheConnectionIsLost)
{
    const auto account = Register("Ada");
    // However the server ends the connection, the player sees the same message when no reason was
    // sent.
    for (const std::string reason : {"removed", "shutdown", "dropped"}) {
        SCOPED_TRACE(reason);
        SignIn(account);
        Enter("Game");
        Command("end Ada " + reason);
        ExpectSessionEnd(GetLocalizedValue("connection_lost"));
        endReasons.clear();
        NetworkClient::SessionLoginData.reset();
        ASSERT_TRUE(StepUntil([&] { return server->GameServer.SignedInExceptBots().empty(); }));
    }
}

TEST_F(SessionStory, ShowsAReasonSentJustBeforeTheDisconnect)
{
    SignInAndOpenGame();
    // The specific reason arrives first and must win over the general message for a lost
    // connection.
    Command("error Ada TooManyLogins");
    Command("end Ada removed");
    ExpectSessionEnd(GetLocalizedValue("too_many_logged_in_clients"));
}

TEST_F(SessionStory, ShowsAReasonThatWasHeldBackDuringTheDisconnect)
{
    SignInAndOpenGame();
    // The client notices the disconnect while the error is still held back. After Resume, the
    // error must still supply the reason, and the end must be reported only once.
    ReceivedMessages::Pause();
    Command("error Ada TooManyLogins");
    Command("end Ada removed");
    ASSERT_TRUE(StepUntil([] { return !NetworkClient::IsConnected(); }));
    Clock::Step(10); // the heartbeat notices the lost connection as well
    Clock::Step(1);
    ReceivedMessages::Resume();
    ExpectSessionEnd(GetLocalizedValue("too_many_logged_in_clients"));
}

// Uses Story directly, so the scenes are not replaced by empty ones and the sign-in can start a
// real scene change.
TEST_F(Story, ShowsWhyTheServerDisconnectedRightAfterTheSignIn)
{
    const auto loginSubscription = NetworkClient::OnLoginDataReceived.Subscribe([&](auto &) {
        server->Console.Run("error Ada DailyLoginLimitReached");
        server->Console.Run("end Ada removed");
        // Blocks the client until the error and the disconnection have arrived, so that it handles both in
        // one frame.
        std::this_thread::sleep_for(std::chrono::milliseconds(200));
    });
    NetworkClient::SetupClient(
        BackendLoginResult{.SessionTicket = server->Players.IssueTicket(AddPlayer("Ada"))});
    ASSERT_TRUE(StepUntil([&] { return !Message().empty() && !Scenes::IsChanging(); }));
    EXPECT_EQ(Message(), GetLocalizedValue("daily_login_limit_reached"));
    EXPECT_EQ(Scenes::ActiveScene(), "MainMenu");
}

TEST_F(SessionStory, DoesNotOpenTheGameWithoutAConnection)
{
    SignIn(Register("Ada"));
    // Not waited for, so that both disconnects fall into the scene change. They are handled after
    // it, and the first reason counts.
    Scenes::Load("Game");
    NetworkClient::Disconnect("gone", true, true);
    NetworkClient::Disconnect("gone again", false, true);
    ExpectSessionEnd("gone");
    EXPECT_EQ(log.Count("Paused disconnection handling"), 1);

    game->popups.CloseAllActivePopups();
    Enter("MainMenu");
    EXPECT_EQ(Message(), "");
}

TEST_F(SessionStory, TheHeartbeatDetectsAClosedConnection)
{
    SignInAndOpenGame();
    NetworkClient::TcpClient->Dispose(); // as after a failed write, which emits no event
    Clock::Step(10);
    ExpectSessionEnd(GetLocalizedValue("connection_lost"));
    NetworkClient::SendData(SelectGameModeMessage());
    EXPECT_EQ(log.Count("Can't send data - TcpClient is null!"), 1);
}

TEST_F(SessionStory, RepeatedSetupKeepsOneConnectionAndOneHeartbeat)
{
    const auto account = Register("Ada");
    NetworkClient::CanConnect = false;
    NetworkClient::SetupClient(account);
    EXPECT_FALSE(NetworkClient::TcpClient);
    NetworkClient::CanConnect = true;

    NetworkClient::SetupClient();
    NetworkClient::Disconnect({}, false, false); // while the connection is being opened
    SignIn(account);
    NetworkClient::TcpClient->Disconnect(); // the session has not yet been notified of the disconnect
    NetworkClient::SessionLoginData.reset();
    // Applies to one sign-in and has to be cleared by it.
    NetworkClient::ForceDisconnectPreviousClientOnLogin = true;
    SignIn(account);
    EXPECT_FALSE(NetworkClient::ForceDisconnectPreviousClientOnLogin);
    const auto connection = NetworkClient::TcpClient;
    NetworkClient::SetupClient();
    EXPECT_EQ(NetworkClient::TcpClient, connection);

    // One heartbeat logs one entry in ten seconds. If the setups above had left a second one
    // running, the count would rise by two.
    const int beats = log.Count("Attempting to reach server...");
    Clock::Step(10);
    EXPECT_EQ(log.Count("Attempting to reach server..."), beats + 1);
    EXPECT_TRUE(endReasons.empty());
    // The ticket is what a client signs in with, so it must not appear in the log.
    EXPECT_EQ(log.Count(account.SessionTicket), 0);
}

TEST_F(SessionStory, IgnoresInvalidMessages)
{
    SignInAndOpenGame();
    for (const std::string text :
         {"", "{", "[5]", "{}", R"({"MsgType":5.5})", R"({"MsgType":5,"Error":"x"})"})
        Command("raw Ada " + text);
    // The type is accepted as text as well. This valid message comes last and shows that the
    // connection has survived the bad ones.
    Command(R"(raw Ada {"MsgType":"5","Error":26})");
    EXPECT_TRUE(StepUntil([&] { return Message() == "Operation was successful"; }));
    Clock::Step(0); // log entries of the network thread can appear one frame late
    // The six bad messages above leave five log entries: four from the event handler and one from
    // the parser.
    EXPECT_EQ(log.Count("Event handler exception in MessageReceived"), 4);
    EXPECT_EQ(log.Count("Error while parsing received network message"), 1);
    EXPECT_TRUE(endReasons.empty());
}

TEST_F(SessionStory, HeldBackMessagesAreDroppedWhenTheSessionEnds)
{
    SignInAndOpenGame();
    std::vector<int> damages;
    const auto fight =
        NetworkClient::OnPlayerHitsEnemy.Subscribe([&](auto &hit) { damages.push_back(hit.Damage); });
    // Pausing comes first, so that none of the hits is delivered early. With 8 messages received
    // before and 3 hits, it waits until the statistics show 11, then gives the game a frame in
    // which it could deliver them.
    const auto hitWhileHeld = [&](std::vector<int> hits) {
        ReceivedMessages::Pause();
        const auto statistics = NetworkClient::TcpClient->Statistics();
        const auto all = statistics->ReceivedMessages() + std::ssize(hits);
        for (const int damage : hits)
            Command(R"(raw Ada {"MsgType":16,"Damage":)" + std::to_string(damage) + '}');
        StepUntil([&] { return statistics->ReceivedMessages() >= all; });
        Clock::Step(0.1);
    };

    hitWhileHeld({1, 2, 3});
    EXPECT_TRUE(damages.empty());
    ReceivedMessages::Resume();
    Clock::Step(0.1);
    EXPECT_EQ(damages, (std::vector{1, 2, 3}));

    // The disconnect discards the held message, so Resume has nothing to deliver and 4 never
    // appears in damages.
    hitWhileHeld({4});
    NetworkClient::Disconnect({}, false, false);
    ReceivedMessages::Resume();
    Clock::Step(0.1);
    EXPECT_EQ(damages, (std::vector{1, 2, 3}));
}

TEST_F(SessionStory, EndsWhenTheServerIsSilent)
{
    // The server accepts the connection but sends nothing, so only the client's own time limit can
    // end the sign-in.
    Command("silence on");
    NetworkClient::SetupClient(Register("Ada"));
    ASSERT_TRUE(StepUntil([] { return NetworkClient::IsConnected(); }));
    game->popups.SetupDefaultLoadingPopup();
    for (int seconds = 0; seconds < 16; ++seconds)
        Clock::Step(1);
    EXPECT_EQ(Message(), GetLocalizedValue("login_timed_out_message"));
    EXPECT_FALSE(NetworkClient::TcpClient);
}

TEST_F(SessionStory, ShowsAnErrorWithoutAServer)
{
    const auto account = Register("Ada");
    const ReservedPort unused;
    // One port without a listener and one that is no valid port number must both lead to the same
    // message.
    for (const int wrongPort : {int(unused), -1}) {
        auto deployment = *ActiveDeployment();
        deployment.ServerPort = wrongPort;
        SetActiveDeployment(deployment);
        NetworkClient::SetupClient(account);
        ExpectSessionEnd(GetLocalizedValue("server_unresponsive"));
        endReasons.clear();
        game->popups.CloseAllActivePopups();
    }
    // The port is still wrong, but a newer build is now announced. The update popup must appear
    // although the game server cannot be reached.
    Command("build 1.5");
    NetworkClient::SetupClient(account);
    EXPECT_TRUE(StepUntil([&] { return Popup<UpdateAvailablePopup>().IsVisible(); }));
}
