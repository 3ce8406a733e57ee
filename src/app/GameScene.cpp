#include "app/GameScene.h"

#include "screens/account/RegisterButton.h"
#include "screens/chat/ChatButton.h"
#include "screens/clan/GuildPage.h"
#include "screens/clanevents/bosses/ClanBossFightPage.h"
#include "screens/clanevents/events/ClanEventPage.h"
#include "screens/combat/CombatActiveStaticPopup.h"
#include "screens/combat/CombatContentPage.h"
#include "screens/combat/LoginPopupCombatOfflineProgression.h"
#include "screens/combat/group/EmojiManager.h"
#include "screens/exterminating/ExterminatingContentPage.h"
#include "screens/holiday/HolidayEventGameManager.h"
#include "screens/inventory/InventoryPage.h"
#include "screens/inventory/InventorySidePanel.h"
#include "screens/market/PlayerMarketPage.h"
#include "screens/market/sending/ItemWithdrawalPopup.h"
#include "screens/menu/HeaderButton.h"
#include "screens/menu/SidebarMenuPopup.h"
#include "screens/player/PlayerHeader.h"
#include "screens/player/PotionButton.h"
#include "screens/player/ProfilePanel.h"
#include "screens/player/ProgressDrops.h"
#include "screens/quests/QuestsHeaderButtonLogic.h"
#include "screens/raids/lobby/RaidsContentPage.h"
#include "screens/raids/run/RaidScreen.h"
#include "screens/shop/ShopManager.h"
#include "screens/skilling/LoginPopup.h"
#include "screens/skilling/MultiDocumentTaskSetup.h"
#include "screens/skilling/TaskBanner.h"
#include "session/NetworkClient.h"
#include "state/account/Achievements.h"
#include "state/combat/OfflineCombat.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

GameScene::GameScene(Stage &stage) : StagedScene(stage)
{
    AddFrameParts();
    AddPages();
    withdrawalSubscription = NetworkClient::OnReceiveWithdrawableItemsFromPlayers.Subscribe([](const auto &) {
        Popups::Open<ItemWithdrawalPopup>();
        Popups::HideLoading();
    });
    stage.layers.Add<RaidScreen>(frame).SetActive(false);
    frame.activity.Add<TaskBanner>();
    frame.activity.Add<CombatActiveStaticPopup>().SetActive(false);
    auto &eventBanner = frame.activity.Add<MinigameActiveStaticPopup>();
    eventBanner.SetActive(false);
    stage.layers.Add<ClanEventPage>(frame, eventBanner).SetActive(false);
    stage.layers.Add<ClanBossFightPage>(frame).SetActive(false);
    stage.layers.Add<ProgressDrops>();
    stage.layers.Add<EmojiManager>();
}

void GameScene::Start()
{
    if (!state.player.SetupGameData())
        return;
    // Connects to the chat after SetupGameData, because chat messages need the player's data.
    state.chatServer.Connect(false);
    Log::Info("Chat service connection initiated.");
    BeginPlay();
}

/// Adds the widgets around the pages: the player's status, the buttons in the header, and the inventory. The
/// buttons appear in the order of these calls.
void GameScene::AddFrameParts()
{
    frame.status.Add<PlayerHeader>();
    frame.header.Add<RegisterButton>();
    frame.header.Add<PotionButton>();
    frame.header.Add<QuestsHeaderButtonLogic>();
    frame.header.Add<HolidayEventGameManager>();
    frame.header.Add<ChatButton>();
    frame.header.Add<HeaderButton>("menu", "menu", [] { Popups::Open<SidebarMenuPopup>(); });
    frame.sidePanel.Add<InventorySidePanel>();
}

/// Adds the pages in the order of their tabs.
void GameScene::AddPages()
{
    frame.navigation.ReasonToStay = [this] {
        return state.team.LocalPlayerIsMarkedReady() ? "cant_exit_combat_lobby_when_ready" : "";
    };
    frame.navigation.AddPage<ProfilePanel>();
    frame.navigation.AddPage<InventoryPage>();
    frame.navigation.AddPage<CombatContentPage>().UseCustomSetup<MultiDocumentTaskSetup>();
    frame.navigation.AddPage<ExterminatingContentPage>();
    frame.navigation.AddPage<RaidsContentPage>();
    frame.navigation.AddPage<GuildPage>();
    frame.navigation.AddPage<ShopManager>();
    frame.navigation.AddPage<PlayerMarketPage>();
    taskPages.AddSkillingPages();
}

void GameScene::BeginPlay()
{
    const auto &snapshot = *NetworkClient::SessionLoginData;
    if (tutorial.InitializeTutorial(snapshot.TutorialStage))
        return;
    if (snapshot.CombatOfflineProgress)
        ApplyOfflineCombat(snapshot);
    else
        Popups::Prepare<LoginPopup>(true).Initialize(snapshot);
    Achievements::Unlock(AchievementType::TutorialCompleted);
}

void GameScene::ApplyOfflineCombat(const LoginDataMessage &snapshot)
{
    const auto remainingLoot = OfflineCombat::Apply(*snapshot.CombatOfflineProgress);
    if (!remainingLoot.IsEmpty())
        Popups::ShowLocalizedToast("combat", "combat_offline_progress_all_items_couldnt_be_looted", {},
                                   {.customAnimationTime = 30});
    Popups::Prepare<LoginPopupCombatOfflineProgression>(true).Setup(snapshot, remainingLoot);
    OfflineCombat::Resume(*snapshot.CombatOfflineProgress);
}
