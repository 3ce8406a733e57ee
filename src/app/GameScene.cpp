#include "app/GameScene.h"

#include "screens/inventory/InventoryPage.h"
#include "screens/inventory/InventorySidePanel.h"
#include "screens/menu/HeaderButton.h"
#include "screens/menu/SidebarMenuPopup.h"
#include "screens/player/PlayerHeader.h"
#include "screens/player/ProfilePanel.h"
#include "screens/player/ProgressDrops.h"
#include "screens/skilling/LoginPopup.h"
#include "session/NetworkClient.h"
#include "state/player/Achievements.h"
#include "ui/popups/Popups.h"

GameScene::GameScene(Stage &stage) : StagedScene(stage)
{
    FillFrame();
    AddPages();
    stage.layers.Add<ProgressDrops>();
}

void GameScene::Start()
{
    if (state.player.SetupGameData())
        BeginPlay();
}

/// The header's buttons stand in the order register, potions, quests, holiday, chat, menu.
void GameScene::FillFrame()
{
    frame.status.Add<PlayerHeader>();
    frame.header.Add<HeaderButton>("menu", "menu", [] { Popups::Open<SidebarMenuPopup>(); });
    frame.sidePanel.Add<InventorySidePanel>();
}

/// In the order of their tabs.
void GameScene::AddPages()
{
    frame.navigation.AddPage<ProfilePanel>();
    frame.navigation.AddPage<InventoryPage>();
    taskPages.AddSkillingPages();
}

void GameScene::BeginPlay()
{
    const auto &snapshot = *NetworkClient::SessionLoginData;
    if (snapshot.TutorialStage != FTUEStage::Completed)
        return;
    Popups::Prepare<LoginPopup>(true).Initialize(snapshot);
    Achievements::Unlock(AchievementType::TutorialCompleted);
}
