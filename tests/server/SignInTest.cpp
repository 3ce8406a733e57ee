#include "engine/GameTime.h"
#include "engine/HttpClient.h"
#include "messages/ChatMessages.h"
#include "messages/CombatMessages.h"
#include "messages/TaskMessages.h"
#include "server/account/PhoneCodes.h"
#include "server/account/TimeAway.h"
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

TEST_F(SignInTest, SendsTheSnapshotAndRemembersTheChosenMode)
{
    ada.TutorialStage = {};
    BareClient client(port);
    client.SignIn(ticket, configVersion);
    const auto snapshot = client.Receive<LoginDataMessage>();
    EXPECT_EQ(snapshot.Username, "Ada");
    EXPECT_EQ(snapshot.ConfigVersion, configVersion);
    EXPECT_EQ(snapshot.GameMode, GameMode::NotSelected);
    client.Send(RequestQuestsMessage());   // which is answered, but not to whoever still owes his mode
    client.Send(RequestPetsInfoMessage()); // by which the client learns what is read
    client.Receive<ReceivePetsInfoMessage>();
    client.Send(SelectGameModeMessage{.GameMode = GameMode(7)});
    client.Receive<ErrorMessage>();
    client.Send(SelectGameModeMessage{.GameMode = GameMode::Ironman});
    EXPECT_EQ(client.Receive<SelectGameModeMessage>().GameMode, GameMode::Ironman);
    client.Send(SelectGameModeMessage{.GameMode = GameMode::Default});
    client.Receive<ErrorMessage>();

    server = nullptr;
    server = std::make_unique<PracticeServer>(port); // the next day
    const auto *player = server->Players.Find("ada");
    ASSERT_TRUE(player);
    EXPECT_EQ(player->GameMode, GameMode::Ironman);
    EXPECT_GT(player->LastSeen, GameTime::Now() - std::chrono::minutes(1));
}

TEST_F(SignInTest, LetsNobodyMakeHisWholeClanOneOfIronmen)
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

TEST_F(SignInTest, CountsNoTimeTwiceWhenTheTicketComesAgainOnTheSameLink)
{
    BareClient client(port);
    client.SignIn(ticket, configVersion);
    client.Receive<LoginDataMessage>();
    ada.LastSeen = GameTime::Now() - std::chrono::seconds(9); // it is noted every ten seconds
    double away = -1;
    const auto making = server->TimeAway.OnMakingUp.Subscribe(
        [&](const Player &, double seconds, const LoginDataMessage &) { away = seconds; });
    client.SignIn(ticket, configVersion);
    client.Receive<LoginDataMessage>();
    EXPECT_GE(away, 0);
    EXPECT_LT(away, 5);
}

TEST_F(SignInTest, LetsNobodyGuessThePhonesCodeOnOneLinkAfterAnother)
{
    ada.Phone = "+358401234567";
    ada.DeviceIds = {BareClient::Device};
    const auto &key =
        DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development)->ServerPublicKey;
    const auto answer = [&](BareClient &client, const std::string &code) {
        client.Send(
            VerifyTwoFactorAuthenticationCodeMessage{.EncryptedCode = RSAManager::EncryptString(code, key)});
    };
    const auto come = [&](BareClient &client, const std::string &device) {
        client.DeviceId = device;
        client.SignIn(ticket, configVersion);
    };
    const std::string devices = "abcde";
    for (const char device : devices) {
        BareClient thief(port);
        come(thief, {device});
        thief.Receive<RequestTwoFactorAuthenticationCodeFromClientMessage>();
        answer(thief, "no");
        if (device != devices.back())
            thief.Receive<InvalidAuthCodeSubmittedMessage>();
        else
            thief.Receive<ErrorMessage>();
    }
    BareClient thief(port), own(port);
    come(thief, "f");
    thief.Receive<ErrorMessage>();
    come(own, BareClient::Device);
    own.Receive<RequestTwoFactorAuthenticationCodeFromClientMessage>();
    answer(own, server->PhoneCodes.CodeOf(ada));
    EXPECT_EQ(own.Receive<LoginDataMessage>().Username, "Ada") << "It keeps nobody from his own device.";
}

TEST_F(SignInTest, LetsNobodyPutHisPhoneInPlaceOfTheOwners)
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

TEST_F(SignInTest, SendsNoPhoneOneCodeAfterAnother)
{
    BareClient client(port, ticket, configVersion);
    const auto &key =
        DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development)->ServerPublicKey;
    for (const auto *phone :
         {"+15550000000", "+1 555 000 0000", "+1555 0000000", "15550000000", "1 5550000000"}) {
        client.Send(
            RegisterPhoneNumberMessage{.EncryptedPhoneNumber = RSAManager::EncryptString(phone, key)});
        client.Await<InitialPhoneNumberRegistrationSuccessMessage>();
    }
    client.Send(
        RegisterPhoneNumberMessage{.EncryptedPhoneNumber = RSAManager::EncryptString("+15550000000", key)});
    client.Await<ErrorMessage>();
}

TEST_F(SignInTest, EndsTheGameAndTheChatOfWhoeverCameWithAForgottenTicket)
{
    ada.GameMode = GameMode::Default;
    const auto &key =
        DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development)->ServerPublicKey;
    BareClient chat(chatPort);
    chat.Send(AuthenticationMessage{.SessionTicket = RSAManager::EncryptString(ticket, key)});
    chat.Await<AuthenticationCompleteMessage>();
    server->Players.ForgetTickets(ada);
    EXPECT_TRUE(chat.IsCutOff()) << "He need not be in the game.";

    BareClient game(port, server->Players.IssueTicket(ada), configVersion);
    server->Players.ForgetTickets(ada);
    EXPECT_TRUE(game.IsCutOff());
}

TEST_F(SignInTest, GivesThePlaceOfAGuestWhoOnlyLookedInToAnother)
{
    const auto signIn = [&](const std::string &device) {
        Json answer;
        StepThrough([](std::string url, std::string device, Json &answer) -> Routine<> {
            answer = ParseJson((co_await HttpClient::Post(url, WriteJson({{"customId", device}}))).Body);
        }(server->WebApi.Url() + "/Account/v1/sign-in/device", device, answer));
        return std::pair<std::string, std::string>(answer.at("entityToken").as_string(),
                                                   answer.at("sessionTicket").as_string());
    };
    const auto [name, ticket] = signIn("first");
    {
        BareClient client(port, ticket, configVersion);
        client.Send(SelectGameModeMessage{.GameMode = GameMode::Default});
        client.Await<SelectGameModeMessage>();
    }
    const auto &guest = *server->Players.Find(name);
    ASSERT_TRUE(StepUntil([&] { return !server->GameLink.Find(guest); }));
    for (int i = 1; i < 1000; ++i) {
        auto &other = server->Players.Add("Guest" + std::to_string(i));
        other.CustomId = std::to_string(i);
        other.TutorialStage = {};
        other.Created = GameTime::Now();
    }
    EXPECT_NE(signIn("too soon").first, name);
    GameTime::Set(GameTime::Now() + std::chrono::minutes(1));
    EXPECT_EQ(signIn("next").first, name);
    GameTime::Reset();
    EXPECT_EQ(guest.GameMode, GameMode::NotSelected);
}

TEST_F(SignInTest, KeepsTheTicketOfWhoeverPlaysForDays)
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

TEST_F(SignInTest, RefusesWhoDoesNotFit)
{
    server->WebApi.RequiredBuildVersion = 1.1;
    server->WebApi.SetConfigVersion(2);
    const struct {
        std::string ticket;
        double build;
        int data;
        ErrorType error;
        bool cutOff;
    } cases[] = {
        {ticket, 1.0, 1, ErrorType::OutdatedClient, true},
        {ticket, 1.1, 1, ErrorType::ConfigMismatch, false},
        {"no ticket", 1.1, 2, ErrorType::UnknownError, true},
    };
    for (const auto &[ticket, build, data, error, cutOff] : cases) {
        BareClient client(port);
        client.SignIn(ticket, data, false, build);
        EXPECT_EQ(client.Receive<ErrorMessage>().Error, error);
        if (cutOff)
            EXPECT_TRUE(client.IsCutOff());
    }
}

TEST_F(SignInTest, AsksBeforeItEndsAnOlderSession)
{
    BareClient older(port), newer(port);
    older.SignIn(ticket, configVersion);
    older.Receive<LoginDataMessage>();
    newer.DeviceId = "another";
    newer.SignIn(ticket, configVersion);
    EXPECT_EQ(newer.Receive<ErrorMessage>().Error, ErrorType::AlreadyLoggedIn);
    newer.SignIn(ticket, configVersion, true);
    EXPECT_EQ(newer.Receive<LoginDataMessage>().Username, "Ada");
    EXPECT_TRUE(older.IsCutOff());
}

TEST_F(SignInTest, AsksNobodyWhoComesBackToTheSameDevice)
{
    BareClient older(port), newer(port);
    older.SignIn(ticket, configVersion);
    older.Receive<LoginDataMessage>();
    newer.SignIn(ticket, configVersion);
    EXPECT_EQ(newer.Receive<LoginDataMessage>().Username, "Ada");
    EXPECT_TRUE(older.IsCutOff());
}

TEST_F(SignInTest, EndsTheSessionOfAClientThatDoesNotAnswer)
{
    BareClient client(port);
    client.SignIn(ticket, configVersion);
    client.Receive<LoginDataMessage>();
    client.StopAnsweringProbes();
    Clock::Step(30);
    EXPECT_TRUE(client.IsCutOff());
}
