#include "engine/GameTime.h"
#include "tests/LogLines.h"
#include "tests/server/ServerTest.h"

namespace
{
/// Ada is signed in, and can change her game mode.
class GameServerTest : public ServerTest
{
protected:
    GameServerTest()
    {
        AllowModeChanges();
        SignIn();
    }

    std::string Run(const std::string &line) { return server->Console.Run(line); }
    void Choose(GameMode mode) { client->Send(SelectGameModeMessage{.GameMode = mode}); }
    bool WaitForSignOut()
    {
        return StepUntil([&] { return !server->GameServer.Find(ada); });
    }

    LogLines log;
};
} // namespace

TEST_F(GameServerTest, IgnoresInvalidMessages)
{
    for (const auto *text : {"", "{", "[]", "{}", R"({"MsgType":400})", R"({"MsgType":181,"GameMode":[]})"})
        client->SendText(text);
    Choose(GameMode::Ironman);
    EXPECT_EQ(client->Receive<SelectGameModeMessage>().GameMode, GameMode::Ironman);
}

TEST_F(GameServerTest, AllowsOneHandlerPerRequest)
{
    auto &gameServer = server->GameServer;
    const auto reject = [&](auto &session, auto &) { gameServer.Send(session, ErrorMessage()); };
    EXPECT_THROW(gameServer.Handle<SelectGameModeMessage>(reject), std::logic_error);
    Choose(GameMode::Ironman);
    client->Receive<SelectGameModeMessage>();

    gameServer.Replace<SelectGameModeMessage>(reject);
    Choose(GameMode::Default);
    client->Receive<ErrorMessage>();
    EXPECT_EQ(ada.GameMode, GameMode::Ironman);
}

TEST_F(GameServerTest, HandlesTheLastRequestBeforeADisconnect)
{
    Choose(GameMode::Ironman);
    client.reset();
    std::this_thread::sleep_for(std::chrono::milliseconds(100)); // both have arrived before the next frame
    ASSERT_TRUE(WaitForSignOut());
    EXPECT_EQ(ada.GameMode, GameMode::Ironman);
}

TEST_F(GameServerTest, IsIdleWithoutClients)
{
    client.reset();
    ASSERT_TRUE(WaitForSignOut());
    Clock::Step(1e6); // also ends the waits of earlier tests
    EXPECT_GT(Clock::SecondsUntilNextFrame().value_or(1e6), 60);

    SignIn();
    ada.LastSeen = {};
    Clock::Step(10);
    EXPECT_NE(ada.LastSeen, DateTime());
}

TEST_F(GameServerTest, DetectsSeveralLostConnectionsAtOnce)
{
    auto &bo = server->Players.Add("Bo");
    BareClient other(port, server->Players.IssueTicket(bo), server->WebApi.ConfigVersion());
    // The server checks the connections in the order of their IDs. The first client does not respond, and
    // must not delay the check of the second one.
    const bool adaIsFirst = server->GameServer.Find(ada)->Id < server->GameServer.Find(bo)->Id;
    auto &first = adaIsFirst ? *client : other, &second = adaIsFirst ? other : *client;
    first.IgnoreSyncRequests();
    second.FailSyncRequests();
    Clock::Step(30);
    EXPECT_TRUE(second.IsDisconnected());
    EXPECT_TRUE(server->GameServer.Find(adaIsFirst ? ada : bo));

    const auto shutdownStart = std::chrono::steady_clock::now();
    server.reset();
    EXPECT_LT(std::chrono::steady_clock::now() - shutdownStart, std::chrono::seconds(5))
        << "nor does its end wait";
}

TEST_F(GameServerTest, IgnoresRequestsAfterRefusingAClient)
{
    server->GameServer.DisconnectWithError(*server->GameServer.Find(ada), ErrorType::InventoryMismatch);
    Choose(GameMode::Ironman);
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, ErrorType::InventoryMismatch);
    ASSERT_TRUE(WaitForSignOut());
    EXPECT_EQ(ada.GameMode, GameMode::Default);
}

TEST_F(GameServerTest, SignsOutThePreviousPlayerOfAConnection)
{
    std::vector<std::string> left;
    const auto follow =
        server->GameServer.OnSignedOut.Subscribe([&](Player &player) { left.push_back(player.Username); });
    client->SignIn(server->Players.IssueTicket(server->Players.Add("Bo")), server->WebApi.ConfigVersion());
    EXPECT_EQ(client->Receive<LoginDataMessage>().Username, "Bo");
    EXPECT_EQ(left, std::vector<std::string>{"Ada"});
}

TEST_F(GameServerTest, DoesNotSendOversizedFrames)
{
    const auto ofSize = [](size_t size) {
        return ErrorMessage{.LocKey = std::string(size - ToJson(ErrorMessage()).size(), 'x')};
    };
    const auto &session = *server->GameServer.Find(ada);
    server->GameServer.Send(session, ofSize(100'001));
    server->GameServer.Send(session, ofSize(100'000));
    EXPECT_EQ(ToJson(client->Receive<ErrorMessage>()).size(), 100'000u);
    EXPECT_EQ(log.Count(R"(100001 bytes do not fit a frame: {"MsgType":5)"), 1);
}

TEST_F(GameServerTest, ConsoleSendsMessages)
{
    EXPECT_EQ(Run("error ada InventoryTooFull"), "Sent InventoryTooFull");
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, ErrorType::InventoryTooFull);
    Run("error Ada 52 some_key");
    EXPECT_EQ(ToJson(client->Receive<ErrorMessage>()), R"({"MsgType":5,"Error":52,"LocKey":"some_key"})");
    Run("tester Ada a b");
    EXPECT_EQ(client->Receive<AddOrRemovePlayerFromWhiteListMessage>().Username, "a b");

    const auto earliest = GameTime::Now() + std::chrono::seconds(90);
    Run("update 90");
    const DateTime start(client->Receive<NotifyServerUpdateMessage>().UpdateStartTimeUtcTicks);
    EXPECT_GE(start, earliest);
    EXPECT_LE(start, GameTime::Now() + std::chrono::seconds(90));
    Run("update cancel");
    client->Receive<NotifyCancelServerUpdateMessage>();

    Run("ask Ada");
    EXPECT_TRUE(StepUntil([&] { return log.Count("Ada is responding") == 1; }));
    Run("build 1.5 1.75");
    Run("data 77");
    EXPECT_EQ(server->WebApi.RequiredBuildVersion, 1.5);
    EXPECT_EQ(server->WebApi.LatestBuildVersion, 1.75);
    EXPECT_EQ(server->WebApi.ConfigVersion(), 77);
}

TEST_F(GameServerTest, ConsoleExplainsInvalidCommands)
{
    server->Players.Add("Bo");
    const std::pair<const char *, const char *> cases[] = {
        {"error Bo 5", "Bo is not signed in"},
        {"end Runa dropped", "Runa is a bot, and has no client"},
        {"error Ada", "Usage: error PLAYER ERROR [KEY]"},
        {"error Ada NoSuchError", "Usage: error PLAYER ERROR [KEY]"},
        {"end Ada politely", "Usage: end PLAYER removed|shutdown|dropped"},
        {"silence", "Usage: silence on|off"},
        {"update 5m", "Usage: update SECONDS|cancel"},
    };
    for (const auto &[line, answer] : cases)
        EXPECT_EQ(Run(line), answer) << line;
}

TEST_F(GameServerTest, ConsoleDisconnectsInEachWay)
{
    const std::pair<std::string, DisconnectReason> cases[] = {{"removed", DisconnectReason::Removed},
                                                              {"shutdown", DisconnectReason::Shutdown},
                                                              {"dropped", DisconnectReason::Normal}};
    for (const auto &[way, reason] : cases) {
        Run("end Ada " + way);
        EXPECT_EQ(client->WaitForDisconnect(), reason);
        EXPECT_TRUE(WaitForSignOut());
        SignIn();
    }
}

TEST_F(GameServerTest, ConsoleIgnoresARequestType)
{
    Run("ignore SelectGameModeMessage on");
    Choose(GameMode::Ironman);
    client->SignIn("another kind of request", 0);
    client->Receive<ErrorMessage>();
    Run("ignore 181 off");
    Choose(GameMode::Default);
    EXPECT_EQ(client->Receive<SelectGameModeMessage>().GameMode, GameMode::Default);
}

TEST_F(GameServerTest, ConsoleSilencesTheServer)
{
    Run("silence on");
    Run("error Ada 9");
    Choose(GameMode::Ironman);
    client->SendText("{"); // its error in the log shows that the previous request was received
    ASSERT_TRUE(StepUntil([&] { return log.Count("Event handler exception") == 1; }));
    EXPECT_EQ(ada.GameMode, GameMode::Default);
    Run("silence off");
    Choose(GameMode::Default);
    EXPECT_EQ(client->Receive<SelectGameModeMessage>().GameMode, GameMode::Default);
}
