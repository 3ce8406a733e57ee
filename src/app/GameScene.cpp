#include "app/GameScene.h"

#include "screens/inventory/InventoryPage.h"
#include "screens/inventory/InventorySidePanel.h"
#include "screens/player/HomePage.h"
#include "screens/player/PlayerHeader.h"
#include "screens/player/ProgressDrops.h"
#include "screens/skilling/LoginPopup.h"
#include "screens/skilling/MultiDocumentTaskSetup.h"
#include "screens/skilling/SkillingContentPage.h"
#include "session/NetworkClient.h"
#include "state/player/Achievements.h"
#include "ui/popups/PopupManager.h"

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

void GameScene::FillFrame()
{
    frame.header.Add<PlayerHeader>();
    frame.sidePanel.Add<InventorySidePanel>();
}

/// In the order of their tabs.
void GameScene::AddPages()
{
    frame.navigation.AddPage<HomePage>();
    frame.navigation.AddPage<InventoryPage>();
    frame.navigation.AddPage<SkillingContentPage>(TaskType::Woodcutting);
    frame.navigation.AddPage<SkillingContentPage>(TaskType::Fishing);
    frame.navigation.AddPage<SkillingContentPage>(TaskType::Mining);
    frame.navigation.AddPage<SkillingContentPage>(TaskType::Foraging);
    frame.navigation.AddPage<SkillingContentPage>(TaskType::Farming);
    frame.navigation.AddPage<SkillingContentPage>(TaskType::Smelting);
    frame.navigation.AddPage<SkillingContentPage>(TaskType::Smithing)
        .UseCustomSetup<MultiDocumentTaskSetup>();
    frame.navigation.AddPage<SkillingContentPage>(TaskType::Carpentry);
    frame.navigation.AddPage<SkillingContentPage>(TaskType::Crafting)
        .UseCustomSetup<MultiDocumentTaskSetup>();
    frame.navigation.AddPage<SkillingContentPage>(TaskType::Cooking);
    frame.navigation.AddPage<SkillingContentPage>(TaskType::Brewing);
    frame.navigation.AddPage<SkillingContentPage>(TaskType::Agility);
}

void GameScene::BeginPlay()
{
    const auto &snapshot = *NetworkClient::SessionLoginData;
    if (snapshot.TutorialStage != FTUEStage::Completed)
        return;
    PopupManager::Instance().SetupHardPopup<LoginPopup>(true).Initialize(snapshot);
    Achievements::Unlock(AchievementType::TutorialCompleted);
}
