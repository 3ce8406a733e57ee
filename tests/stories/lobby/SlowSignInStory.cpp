#include "engine/DeploymentConfig.h"
#include "session/UpdateAvailablePopup.h"
#include "tests/stories/lobby/LobbyStory.h"
#include "transport/FramedTcpServer.h"

namespace
{
/// The player Ada signs in while a server responds slowly.
class SlowSignInStory : public LobbyStory
{
protected:
    SlowSignInStory() { AddAccount("ada"); }

    void UseGameServerAt(int port)
    {
        auto deployment = *ActiveDeployment();
        deployment.ServerPort = port;
        SetActiveDeployment(deployment);
    }
    /// Begins a sign-in with outdated game data. The client raises `OnBeginRestoringConfigMatch` when it
    /// starts to download the new data. From then on, the web API takes `delay` seconds for each response.
    void BeginWithOldGameData(double delay)
    {
        server->WebApi.SetConfigVersion(server->WebApi.ConfigVersion() + 1);
        const auto updateSubscription =
            NetworkClient::OnBeginRestoringConfigMatch.Subscribe([&] { server->WebApi.Delay = delay; });
        const auto &requestCount = server->WebApi.Requests["/Configuration/game-data"];
        BeginSignIn("ada");
        ASSERT_TRUE(StepUntil([&, before = requestCount] { return requestCount > before; }));
    }
};
} // namespace

TEST_F(SlowSignInStory, WaitsForSlowGameData)
{
    BeginWithOldGameData(18);
    for (int seconds = 0; seconds < 10; ++seconds)
        AdvanceTime(1);
    ASSERT_TRUE(StepUntil([&] { return server->WebApi.Requests["/configData.json"] > 0; }));
    for (int seconds = 0; seconds < 17; ++seconds)
        AdvanceTime(1);
    EXPECT_EQ(Message(), "");
    EXPECT_TRUE(Popup<LoadingPopup>().IsOpen());
    server->WebApi.Delay = 0;
    AdvanceTime(1);
    EXPECT_TRUE(ReachesGame());
}

TEST_F(SlowSignInStory, LateGameDataDoesNotContinueACancelledSignIn)
{
    AddAccount("bo");
    BeginWithOldGameData(8);
    TakeScreenshot("lobby-loading-game-data");
    Click(Popup<LoadingPopup>().cancel);
    EXPECT_TRUE(Form().IsActive());
    AdvanceTime(8);
    StepUntil([end = Clock::Now() + 0.2] { return Clock::Now() > end; });
    EXPECT_TRUE(Form().IsActive());
    EXPECT_FALSE(NetworkClient::TcpClient);

    server->WebApi.Delay = 0;
    BeginSignIn("bo");
    ASSERT_TRUE(ReachesGame());
    EXPECT_EQ(NetworkClient::OurUsername, "bo");
}

TEST_F(SlowSignInStory, ASilentWebServerShowsAnErrorAfterHalfAMinute)
{
    BeginWithOldGameData(1000);
    for (int seconds = 0; seconds < 29; ++seconds)
        AdvanceTime(1);
    EXPECT_EQ(Message(), "");
    AdvanceTime(2);
    EXPECT_EQ(NextMessage(), Text("failed_to_fetch_databases"));
    EXPECT_TRUE(Form().IsActive());
}

TEST_F(SlowSignInStory, AnErrorWithoutADisconnectReturnsToTheForm)
{
    const ReservedPort rejectingPort;
    const auto rejectingServer = std::make_shared<FramedTcpServer>("127.0.0.1", rejectingPort);
    std::atomic<ErrorType> reason;
    const auto messages = rejectingServer->Events.MessageReceived.Subscribe([&](auto &server, auto &message) {
        if (!message.Data->empty())
            server.SendAsync(message.Client->Guid, ToJson(ErrorMessage{.Error = reason}));
    });
    rejectingServer->Start();
    UseGameServerAt(rejectingPort);
    // When the client has received the error from the game server, the web API stops responding.
    const auto errorSubscription =
        NetworkClient::OnNetworkMessageReceived.Subscribe([&](auto, auto &) { server->WebApi.Delay = 60; });
    const std::pair<ErrorType, const char *> cases[] = {
        {ErrorType::UnknownError, "operation_couldnt_be_completed"},
        {ErrorType::NotWhiteListed, "player_not_whitelisted"},
        {ErrorType::FeatureIsDisabled, "feature_is_disabled"},
        {ErrorType::GenericFailure, "operation_couldnt_be_completed"},
        {ErrorType::RequestFailedToProcess, "request_couldnt_be_processed_try_again"},
        {ErrorType::OutdatedClient, "server_unresponsive"},
    };
    for (const auto &[error, key] : cases) {
        SCOPED_TRACE(key);
        reason = error;
        server->WebApi.Delay = 0;
        BeginSignIn("ada");
        ASSERT_TRUE(StepUntil([&] { return server->WebApi.Delay > 0; }));
        if (error == ErrorType::OutdatedClient) {
            AdvanceTime(1);
            EXPECT_TRUE(Popup<LoadingPopup>().IsOpen());
            AdvanceTime(9.5);
        }
        EXPECT_EQ(NextMessage(), Text(key));
        EXPECT_TRUE(Form().IsActive());
        EXPECT_FALSE(Popup<LoadingPopup>().IsOpen());
        CloseMessage();
    }
    rejectingServer->Dispose();
}

TEST_F(SlowSignInStory, AnOutdatedBuildShowsTheUpdateOnSlowServers)
{
    const ReservedPort unusedPort;
    UseGameServerAt(unusedPort);
    server->WebApi.RequiredBuildVersion = 1.5;
    BeginSignIn("ada");
    ASSERT_TRUE(StepUntil([] { return NetworkClient::TcpClient != nullptr; }));
    server->WebApi.Delay = 9;
    auto &requestCount = server->WebApi.Requests["/Configuration/build-versions"];
    const int before = requestCount;
    Clock::Step(5); // until the first request has timed out
    ASSERT_TRUE(StepUntil([&] { return requestCount > before; }));
    AdvanceTime(9.5);
    EXPECT_TRUE(StepUntil([&] { return Popup<UpdateAvailablePopup>().IsOpen(); }));
}
