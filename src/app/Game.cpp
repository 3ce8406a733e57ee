#include "app/Game.h"

#include "app/GameScene.h"
#include "app/MainMenuScene.h"
#include "base/Enum.h"
#include "data/settings/SettingsManager.h"
#include "engine/CommandLineArgsHandler.h"
#include "engine/DeploymentConfig.h"
#include "engine/LocalizationManager.h"
#include "engine/ScreenSleep.h"
#include "engine/WebLink.h"
#include "screens/account/AccountPopups.h"
#include "screens/chat/ChatPopups.h"
#include "screens/clan/ClanPopups.h"
#include "screens/clanevents/ClanEventPopups.h"
#include "screens/combat/CombatPopups.h"
#include "screens/debug/DebugPopups.h"
#include "screens/debug/DebugToolsManager.h"
#include "screens/exterminating/ExterminatingPopups.h"
#include "screens/holiday/HolidayPopups.h"
#include "screens/inventory/InventoryPopups.h"
#include "screens/items/ItemPopups.h"
#include "screens/leaderboards/LeaderboardPopups.h"
#include "screens/loadouts/LoadoutPopups.h"
#include "screens/market/MarketPopups.h"
#include "screens/menu/MenuPopups.h"
#include "screens/party/PartyPopups.h"
#include "screens/pets/PetPopups.h"
#include "screens/player/PlayerPopups.h"
#include "screens/quests/QuestPopups.h"
#include "screens/raids/popups/RaidPopups.h"
#include "screens/settings/SettingsPopups.h"
#include "screens/shop/ShopPopups.h"
#include "screens/skilling/SkillingPopups.h"
#include "screens/tutorial/FTUEPopup.h"
#include "session/MessageHandlers.h"
#include "session/NetworkClient.h"
#include "session/ReceivedMessages.h"
#include "session/RememberedLogin.h"
#include "session/SessionPopups.h"
#include "state/RegisterMessageHandlers.h"
#include "state/account/Achievements.h"
#include "ui/popups/Popups.h"

namespace
{
/// Registers the popups of each screen folder.
void RegisterPopups(PopupManager &popups)
{
    RegisterSessionPopups(popups);
    RegisterAccountPopups(popups);
    RegisterItemPopups(popups);
    RegisterClanPopups(popups);
    RegisterLoadoutPopups(popups);
    RegisterMenuPopups(popups);
    RegisterInventoryPopups(popups);
    RegisterPartyPopups(popups);
    RegisterPetPopups(popups);
    RegisterPlayerPopups(popups);
    RegisterSkillingPopups(popups);
    RegisterCombatPopups(popups);
    RegisterExterminatingPopups(popups);
    RegisterShopPopups(popups);
    RegisterHolidayPopups(popups);
    RegisterMarketPopups(popups);
    RegisterDebugPopups(popups);
    RegisterSettingsPopups(popups);
    RegisterQuestPopups(popups);
    RegisterRaidPopups(popups);
    RegisterChatPopups(popups);
    RegisterLeaderboardPopups(popups);
    RegisterClanEventPopups(popups);
    popups.Register<FTUEPopup>();
}

/// Activates this build's deployment. Returns false if none is configured.
bool ActivateDeployment()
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
    DebugToolsManager::Setup(deployment->EnableDebugTools);
    Log::Info("Environment: " + EnumName(deployment->Target) + ". Build version: " + Application::Version());
    return true;
}

void ApplyScreenSettings()
{
    Clock::TargetFrameRate = SettingsManager::GetFPSTarget();
    ScreenSleep::Prevent(SettingsManager::IsScreenSleepPreventionEnabled());
}
} // namespace

Game::Game()
{
    NetworkClient::Initialize();
    RememberedLogin::Load();
    RegisterMessageHandlers();
    RegisterPopups(popups);
    RegisterScenes();
    subscriptions.Subscribe(WebLink::OnNotOpened, [](const std::string &address) {
        Popups::ShowError("page_not_opened", {address});
    });
    SetActive(true);
    Scenes::Load("MainMenu");
    Start(LocalizationManager::Initialize());
    if (!ActivateDeployment())
        return;
    ApplyScreenSettings();
    // Applies the screen settings again when the game data is loaded, because the game data contains their
    // default values.
    subscriptions.Subscribe(GameManager::OnDataDownloaded, ApplyScreenSettings);
    Start(gameManager.DownloadDataAsync());
}

Game::~Game()
{
    NetworkClient::Disconnect({}, false, false);
    Scenes::Clear();
    MessageHandlers::Clear();
}

void Game::RegisterScenes()
{
    Scenes::Add("MainMenu", [this] { return std::make_unique<MainMenuScene>(stage); });
    Scenes::Add("Game", [this] {
        // Loads the achievements first, because the game state may unlock some while it is created.
        const auto &login = NetworkClient::BackendLoginResult;
        Achievements::Load(NetworkClient::OurUsername, login ? login->Account.CreatedUtc : DateTime());
        return std::make_unique<GameScene>(stage);
    });
    // Queues messages while a scene is created. Their handlers do not exist yet, and the client's inventory
    // would differ from the server's if they were missed.
    subscriptions.Subscribe(Scenes::OnChanging, [](bool changing) {
        changing ? ReceivedMessages::Pause() : ReceivedMessages::Resume();
    });
}
