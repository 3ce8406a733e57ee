#include "engine/GameTime.h"
#include "engine/HttpClient.h"
#include "messages/ChatMessages.h"
#include "messages/CombatMessages.h"
#include "messages/TaskMessages.h"
#include "server/account/OfflineCatchUp.h"
#include "tests/server/ServerTest.h"

namespace
{
class SignInTest : public ServerTest
{
protected:
    const std::string ticket = server->Players.IssueTicket(ada);
    const int configVersion = server->WebApi.ConfigVersion();
};
} // namespace

TEST_F(SignInTest, SendsTheSnapshotAndSavesTheGameMode)
{
    ada.TutorialStage = {};
    BareClient client(port);
    client.SignIn(ticket, configVersion);
    const auto snapshot = client.Receive<LoginDataMessage>();
    EXPECT_EQ(snapshot.Username, "Ada");
    EXPECT_EQ(snapshot.ConfigVersion, configVersion);
    EXPECT_EQ(snapshot.GameMode, GameMode::NotSelected);
    client.Send(RequestQuestsMessage());   // ignored, because the player has not chosen a game mode
    client.Send(RequestPetsInfoMessage()); // the client's sync request, which always gets a response
    client.Receive<ReceivePetsInfoMessage>();
    client.Send(SelectGameModeMessage{.GameMode = GameMode(7)});
    client.Receive<ErrorMessage>();
    client.Send(SelectGameModeMessage{.GameMode = GameMode::Ironman});
    EXPECT_EQ(client.Receive<SelectGameModeMessage>().GameMode, GameMode::Ironman);
    client.Send(SelectGameModeMessage{.GameMode = GameMode::Default});
    client.Receive<ErrorMessage>();

    server = nullptr;
    server = std::make_unique<PracticeServer>(port); // a restart
    const auto *player = server->Players.Find("ada");
    ASSERT_TRUE(player);
    EXPECT_EQ(player->GameMode, GameMode::Ironman);
    EXPECT_GT(player->LastSeen, GameTime::Now() - std::chrono::minutes(1));
}

TEST_F(SignInTest, RejectsTheIronmanModeForClanMembers)
{
    ada.TutorialStage = {};
    BareClient client(port);
    client.SignIn(ticket, configVersion);
    server->Console.Run("clan-join Ada Lanternkeepers");
    client.Send(SelectGameModeMessage{.GameMode = GameMode::Ironman});
    EXPECT_EQ(client.Await<ErrorMessage>().Error, ErrorType::GenericFailure);
    EXPECT_EQ(server->Players.Find("Ada")->GameMode, GameMode::NotSelected);
    client.Send(SelectGameModeMessage{.GameMode = GameMode::Default});
    EXPECT_EQ(client.Await<SelectGameModeMessage>().GameMode, GameMode::Default);
}

TEST_F(SignInTest, CountsNoTimeTwiceAfterASecondSignIn)
{
    BareClient client(port);
    client.SignIn(ticket, configVersion);
    client.Receive<LoginDataMessage>();
    ada.LastSeen = GameTime::Now() - std::chrono::seconds(9); // it is saved every ten seconds
    double away = -1;
    const auto making = server->OfflineCatchUp.OnCatchUp.Subscribe(
        [&](const Player &, double seconds, const LoginDataMessage &) { away = seconds; });
    client.SignIn(ticket, configVersion);
    client.Receive<LoginDataMessage>();
    EXPECT_GE(away, 0);
    EXPECT_LT(away, 5);
}

TEST_F(SignInTest, LimitsPhoneCodeGuessesAcrossConnections)
{
    ada.Phone = "+358401234567";
    const auto &key =
        DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development)->ServerPublicKey;
    constexpr int tries = 5;
    for (int i = 1; i <= tries; ++i) {
        BareClient thief(port);
        thief.SignIn(ticket, configVersion);
        thief.Receive<RequestTwoFactorAuthenticationCodeFromClientMessage>();
        thief.Send(
            VerifyTwoFactorAuthenticationCodeMessage{.EncryptedCode = RSAManager::EncryptString("no", key)});
        if (i < tries)
            thief.Receive<InvalidAuthCodeSubmittedMessage>();
        else
            thief.Receive<ErrorMessage>();
    }
    BareClient thief(port);
    thief.SignIn(ticket, configVersion);
    thief.Receive<ErrorMessage>();
}

TEST_F(SignInTest, RejectsReplacingARegisteredPhone)
{
    BareClient client(port);
    client.SignIn(ticket, configVersion);
    client.Receive<LoginDataMessage>();
    ada.Phone = "+358401234567";
    const auto &key =
        DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development)->ServerPublicKey;
    client.Send(
        RegisterPhoneNumberMessage{.EncryptedPhoneNumber = RSAManager::EncryptString("+15550000000", key)});
    client.Receive<InvalidPhoneNumberMessage>();
}

TEST_F(SignInTest, RevokedTicketsEndGameAndChat)
{
    ada.GameMode = GameMode::Default;
    const auto &key =
        DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development)->ServerPublicKey;
    BareClient chat(chatPort);
    chat.Send(AuthenticationMessage{.SessionTicket = RSAManager::EncryptString(ticket, key)});
    chat.Await<AuthenticationCompleteMessage>();
    server->Players.RevokeTickets(ada);
    EXPECT_TRUE(chat.IsDisconnected()) << "He need not be in the game.";

    BareClient game(port, server->Players.IssueTicket(ada), configVersion);
    server->Players.RevokeTickets(ada);
    EXPECT_TRUE(game.IsDisconnected());
}

TEST_F(SignInTest, ExtendsTheTicketWhileThePlayerIsSignedIn)
{
    BareClient client(port);
    client.SignIn(ticket, configVersion);
    client.Receive<LoginDataMessage>();
    const auto began = GameTime::Now();
    for (const int hours : {20, 40}) {
        GameTime::Set(began + std::chrono::hours(hours));
        Clock::Step(10);
        EXPECT_TRUE(server->Players.FindByTicket(ticket)) << hours;
    }
    GameTime::Reset();
}

TEST_F(SignInTest, RejectsOldClientsOtherGameDataAndInvalidTickets)
{
    server->WebApi.RequiredBuildVersion = 1.1;
    server->WebApi.SetConfigVersion(2);
    const struct {
        std::string ticket;
        double build;
        int data;
        ErrorType error;
        bool disconnect;
    } cases[] = {
        {ticket, 1.0, 1, ErrorType::OutdatedClient, true},
        {ticket, 1.1, 1, ErrorType::ConfigMismatch, false},
        {"no ticket", 1.1, 2, ErrorType::UnknownError, true},
    };
    for (const auto &[ticket, build, data, error, disconnect] : cases) {
        BareClient client(port);
        client.SignIn(ticket, data, false, build);
        EXPECT_EQ(client.Receive<ErrorMessage>().Error, error);
        if (disconnect)
            EXPECT_TRUE(client.IsDisconnected());
    }
}

TEST_F(SignInTest, EndsAnOlderSessionOnlyWithForce)
{
    BareClient older(port), newer(port);
    older.SignIn(ticket, configVersion);
    older.Receive<LoginDataMessage>();
    newer.DeviceId = "another";
    newer.SignIn(ticket, configVersion);
    EXPECT_EQ(newer.Receive<ErrorMessage>().Error, ErrorType::AlreadyLoggedIn);
    newer.SignIn(ticket, configVersion, true);
    EXPECT_EQ(newer.Receive<LoginDataMessage>().Username, "Ada");
    EXPECT_TRUE(older.IsDisconnected());
}

TEST_F(SignInTest, EndsAnOlderSessionOnTheSameDevice)
{
    BareClient older(port), newer(port);
    older.SignIn(ticket, configVersion);
    older.Receive<LoginDataMessage>();
    newer.SignIn(ticket, configVersion);
    EXPECT_EQ(newer.Receive<LoginDataMessage>().Username, "Ada");
    EXPECT_TRUE(older.IsDisconnected());
}

TEST_F(SignInTest, EndsTheSessionOfASilentClient)
{
    BareClient client(port);
    client.SignIn(ticket, configVersion);
    client.Receive<LoginDataMessage>();
    client.FailSyncRequests();
    Clock::Step(30);
    EXPECT_TRUE(client.IsDisconnected());
}
