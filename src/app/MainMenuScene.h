#pragma once

#include "app/Stage.h"
#include "screens/lobby/GameVersionChecker.h"
#include "screens/lobby/LobbyManager.h"

/// Where the player signs in, and where he comes back to when a session ends.
class MainMenuScene : public StagedScene
{
public:
    explicit MainMenuScene(Stage &stage) : StagedScene(stage) { stage.layers.Add<LobbyManager>(); }

    void Start() override { versionChecker.Start(); }

private:
    GameVersionChecker versionChecker;
};
