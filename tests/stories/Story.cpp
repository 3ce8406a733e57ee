#include "tests/stories/Story.h"

#include <QQuickItem>

#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "engine/PersistentData.h"
#include "engine/Preferences.h"
#include "tests/Picture.h"
#include "ui/popups/GenericPopup.h"

Story::Story()
{
    GameTime::Set(GameTime::Now());
    SampleData::Load();
    StartServer();

    auto deployment = *DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development);
    deployment.ServerPort = port;
    deployment.ApiUrl = server->WebApi.Url();
    deployment.FallbackDataUrl = server->WebApi.Url() + "/configData.json";
    deployment.AccountServiceUrl = server->WebApi.Url() + "/Account";
    DeploymentConfig::Instance() = DeploymentConfig(deployment.Target, {deployment});
}

Story::~Story()
{
    QuitGame();
    server.reset();
    DeploymentConfig::Instance() = deploymentsBefore;
    GameTime::Reset();
    Preferences::DeleteAll();
    PersistentData::Delete(PersistentData::Folder());
}

void Story::StartGame()
{
    Launch();
    ASSERT_TRUE(StepUntil([] {
        return GameManager::DatabasesFullyInitialized && LocalizationManager::IsInitialized() &&
               !Scenes::IsChanging();
    }));
}

void Story::Launch()
{
    QuitGame();
    game = std::make_unique<Game>();
}

void Story::QuitGame()
{
    window.reset();
    animations.reset();
    game.reset();
    NetworkClient::SessionLoginData.reset();
}

void Story::StartServer()
{
    server = std::make_unique<PracticeServer>(port, webPort);
    webPort = server->WebApi.Port();
    server->WebApi.GameData = gameData;
}

void Story::ChangeGameData(const std::function<void(Json &)> &change)
{
    gameData = server->WebApi.GameData = SampleData::TextWith(change);
    SampleData::Load(gameData);
}

BackendLoginResult Story::Register(const std::string &username)
{
    return {.SessionTicket = server->Players.IssueTicket(server->Players.Add(username))};
}

Player &Story::AddPlayer(const std::string &username)
{
    auto &player = server->Players.Add(username);
    player.GameMode = GameMode::Default;
    player.TutorialStage = FTUEStage::Completed;
    player.IsVerified = true;
    return player;
}

void Story::Play(const Player &player)
{
    Arrive(player);
    game->popups.ClosePopupIfActive(HardPopup::LoginPopup);
}

void Story::Arrive(const Player &player)
{
    NetworkClient::CanConnect = true;
    NetworkClient::SetupClient(BackendLoginResult{.SessionTicket = server->Players.IssueTicket(player)});
    ASSERT_TRUE(StepUntil([] { return Scenes::ActiveScene() == "Game" && !Scenes::IsChanging(); }));
}

std::string Story::Message() const
{
    auto *popup = game->popups.GetPopup<GenericPopup>();
    return popup->IsOpen() ? popup->message.Text() : "";
}

QQuickView &Story::Window()
{
    if (!window) {
        animations = std::make_unique<SteppedAnimations>();
        window = ShowView(game->View(), {{"screen", QVariant::fromValue(game.get())}});
    }
    return *window;
}

void Story::UsePhone()
{
    Window().rootObject()->setProperty("phone", true);
    Window().resize(2000, 900);
}

void Story::Picture(const QString &name)
{
    TakePicture(name, Window());
}
