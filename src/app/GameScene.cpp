#include "app/GameScene.h"

#include "session/NetworkClient.h"
#include "state/player/Achievements.h"

GameScene::GameScene(Stage &stage) : StagedScene(stage)
{
    FillFrame();
    AddPages();
}

void GameScene::Start()
{
    if (player.SetupGameData())
        BeginPlay();
}

void GameScene::FillFrame()
{
}

/// In the order of their tabs.
void GameScene::AddPages()
{
}

void GameScene::BeginPlay()
{
    if (NetworkClient::SessionLoginData->TutorialStage == FTUEStage::Completed)
        Achievements::Unlock(AchievementType::TutorialCompleted);
}
