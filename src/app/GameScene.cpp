#include "app/GameScene.h"

GameScene::GameScene(Stage &stage) : StagedScene(stage)
{
    FillFrame();
    AddPages();
}

void GameScene::Start()
{
}

void GameScene::FillFrame()
{
}

/// In the order of their tabs.
void GameScene::AddPages()
{
}
