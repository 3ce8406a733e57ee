#include "data/SettingsDatabase.h"
#include "engine/Application.h"
#include "engine/LocalizationManager.h"
#include "messages/CombatMessages.h"
#include "session/UpdateAvailablePopup.h"
#include "tests/server/BareClient.h"
#include "tests/stories/Story.h"
#include "ui/ConfirmationPopup.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
class SessionStory : public Story
{
protected:
    std::vector<std::string> ends;
    Subscription disconnects =
        NetworkClient::OnDisconnectedFromServer.Subscribe([this](auto &reason) { ends.push_back(reason); });

    /// With empty scenes, which leave the session to itself.
    void SetUp() override
    {
        StartGame();
        for (const auto *name : {"MainMenu", "Game"})
            Scenes::Add(name, [] { return std::make_unique<Scene>(); });
        Enter("MainMenu");
        ends.clear();
    }
    ~SessionStory() override { Application::SetVersion("1.0"); }

    void Enter(const std::string &scene)
    {
        Scenes::Load(scene);
        ASSERT_TRUE(StepUntil([&] { return !Scenes::IsChanging(); }));
    }
    void SignIn(const BackendLoginResult &result)
    {
        NetworkClient::SetupClient(result);
        ASSERT_TRUE(StepUntil([] { return NetworkClient::SessionLoginData.has_value(); }));
    }
    /// The session has ended, once, and the player reads why in the main menu.
    void ExpectEnd(const std::string &reason)
    {
        EXPECT_TRUE(StepUntil([&] { return Message() == reason; })) << Message();
        Clock::Step(30);
        Clock::Step(30);
        EXPECT_EQ(ends, std::vector{reason});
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

    for (int minutes = 0; minutes < 5; ++minutes) {
        Clock::Step(60); // heartbeats and the server's questions pass
        StepUntil([end = Clock::Now() + 0.1] { return Clock::Now() > end; });
    }
    EXPECT_TRUE(NetworkClient::IsConnected());
    EXPECT_TRUE(ends.empty());
}

TEST_F(SessionStory, AnotherClientTakesOver)
{
    const auto account = Register("Ada");
    SignIn(account);
    Enter("Game");
    BareClient other(port);
    other.SignIn(account.SessionTicket, server->WebApi.ConfigVersion(), true);
    ExpectEnd(GetLocalizedValue("connection_lost"));
}

TEST_F(SessionStory, AsksBeforeItTakesOver)
{
    const auto account = Register("Ada");
    BareClient other(port);
    other.SignIn(account.SessionTicket, server->WebApi.ConfigVersion());
    other.Receive<LoginDataMessage>();

    NetworkClient::SetupClient(account);
    auto &question = Popup<ConfirmationPopup>();
    ASSERT_TRUE(StepUntil([&] { return question.IsVisible(); }));
    EXPECT_EQ(question.question.Text(), GetLocalizedValue("already_logged_in"));
    question.accept.click();
    EXPECT_TRUE(StepUntil([] { return NetworkClient::SessionLoginData.has_value(); }));
    EXPECT_TRUE(other.IsCutOff());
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

TEST_F(SessionStory, ReloadsChangedGameData)
{
    const int version = server->WebApi.ConfigVersion();
    server->WebApi.SetConfigVersion(version + 1);
    SignIn(Register("Ada"));
    EXPECT_EQ(SettingsDatabase::SharedSettings().ConfigVersion, version + 1);
    EXPECT_TRUE(ends.empty());
}

TEST_F(SessionStory, GivesUpWhenTheGameDataStaysOld)
{
    const auto old = server->WebApi.GameData;
    server->WebApi.SetConfigVersion(99);
    NetworkClient::SetupClient(Register("Ada"));
    ASSERT_TRUE(StepUntil([] { return NetworkClient::IsConnected(); }));
    const auto restoring =
        NetworkClient::OnBeginRestoringConfigMatch.Subscribe([&] { server->WebApi.GameData = old; });
    ExpectEnd(GetLocalizedValue("failed_to_fetch_databases"));
}

TEST_F(SessionStory, LosesTheLink)
{
    SignIn(Register("Ada"));
    Enter("Game");
    server->GameLink.Disconnect(*server->GameLink.Find(*server->Players.Find("Ada")));
    ExpectEnd(GetLocalizedValue("connection_lost"));
}

TEST_F(SessionStory, GivesUpOnASilentServer)
{
    SignIn(Register("Ada"));
    game->popups.SetupDefaultLoadingPopup(); // as for a request whose answer never comes
    for (int seconds = 0; seconds < 16; ++seconds)
        Clock::Step(1);
    EXPECT_EQ(Message(), GetLocalizedValue("login_timed_out_message"));
    EXPECT_FALSE(NetworkClient::TcpClient);
}

TEST_F(SessionStory, FindsNoServer)
{
    const auto account = Register("Ada");
    auto deployment = *ActiveDeployment();
    deployment.ServerPort = FreePort();
    SetActiveDeployment(deployment);
    NetworkClient::SetupClient(account);
    ExpectEnd(GetLocalizedValue("server_unresponsive"));
}
