#include "app/Game.h"

#include <mutex>

#include "app/GameScene.h"
#include "app/MainMenuScene.h"
#include "data/FullReadonlyDatabase.h"
#include "engine/DeploymentConfig.h"
#include "engine/LocalizationManager.h"
#include "session/NetworkClient.h"
#include "session/ReceivedMessages.h"
#include "session/UpdateAvailablePopup.h"

namespace
{
void RegisterRows()
{
    NetworkClient::Initialize();
}

Routine<> StartUp()
{
    SetActiveDeployment(*DeploymentConfig::Instance().GetActiveDeployment());
    co_await LocalizationManager::Initialize();
    co_await FullReadonlyDatabase::InitializeReadonlyDatabases(false);
}
} // namespace

Game::Game()
{
    static std::once_flag rows; // stories start the game many times
    std::call_once(rows, RegisterRows);
    RegisterPopups();
    RegisterScenes();
    SetActive(true);
    Scenes::Load("MainMenu");
    Start(StartUp());
}

Game::~Game()
{
    NetworkClient::Disconnect({}, false, false);
    Scenes::Clear();
}

void Game::RegisterPopups()
{
    popups.Register<UpdateAvailablePopup>();
}

void Game::RegisterScenes()
{
    Scenes::Add("MainMenu", [this] { return std::make_unique<MainMenuScene>(stage); });
    Scenes::Add("Game", [this] { return std::make_unique<GameScene>(stage); });
    // A message that met half a scene would be lost, and the inventory would differ from the server's.
    subscriptions.push_back(Scenes::OnChanging.Subscribe(
        [](bool changing) { changing ? ReceivedMessages::Hold() : ReceivedMessages::Release(); }));
}
