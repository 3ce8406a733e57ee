#include "app/Game.h"

#include <mutex>

#include "app/GameScene.h"
#include "app/MainMenuScene.h"
#include "base/Enum.h"
#include "data/settings/SettingsManager.h"
#include "engine/CommandLineArgsHandler.h"
#include "engine/DeploymentConfig.h"
#include "engine/LocalizationManager.h"
#include "engine/ScreenSleep.h"
#include "screens/player/ExperienceHoverPopup.h"
#include "screens/player/LevelUpPopup.h"
#include "screens/skilling/LoginPopup.h"
#include "screens/skilling/MissingIngredientsPopup.h"
#include "session/NetworkClient.h"
#include "session/ReceivedMessages.h"
#include "session/UpdateAvailablePopup.h"
#include "state/player/InventoryRows.h"
#include "state/player/TaskRows.h"

namespace
{
void RegisterRows()
{
    NetworkClient::Initialize();
    RegisterInventoryRows();
    RegisterTaskRows();
}

/// False when this build knows no servers to talk to.
bool ChooseDeployment()
{
    auto &config = DeploymentConfig::Instance();
    config.TryToOverrideActiveDeployment(CommandLineArgsHandler::GameHost, CommandLineArgsHandler::GamePort);
    const auto *deployment = config.GetActiveDeployment();
    if (deployment) {
        SetActiveDeployment(*deployment);
        Log::Info("Set deployment config: " + EnumName(deployment->Target));
    }
    if (!deployment || deployment->Target == DeploymentTarget::None) {
        Log::Error("Deployment target needs to be set!");
        return false;
    }
    Log::Info("Environment: " + EnumName(deployment->Target) + ". Build version: " + Application::Version());
    return true;
}

Routine<> LoadGameData(GameManager &manager)
{
    co_await manager.DownloadDataAsync();
    // Only now, since the game data holds the default.
    Clock::TargetFrameRate = SettingsManager::GetFPSTarget();
    ScreenSleep::Prevent(SettingsManager::IsScreenSleepPreventionEnabled());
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
    Start(LocalizationManager::Initialize());
    if (ChooseDeployment())
        Start(LoadGameData(gameManager));
}

Game::~Game()
{
    NetworkClient::Disconnect({}, false, false);
    Scenes::Clear();
}

void Game::RegisterPopups()
{
    popups.Register<UpdateAvailablePopup>();
    popups.Register<ExperienceHoverPopup, LevelUpPopup>();
    popups.Register<LoginPopup, MissingIngredientsPopup>();
}

void Game::RegisterScenes()
{
    Scenes::Add("MainMenu", [this] { return std::make_unique<MainMenuScene>(stage); });
    Scenes::Add("Game", [this] { return std::make_unique<GameScene>(stage); });
    // A message that met half a scene would be lost, and the inventory would differ from the server's.
    subscriptions.push_back(Scenes::OnChanging.Subscribe(
        [](bool changing) { changing ? ReceivedMessages::Hold() : ReceivedMessages::Release(); }));
}
