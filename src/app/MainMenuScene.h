#pragma once

#include "app/Stage.h"
#include "screens/lobby/GameVersionChecker.h"
#include "screens/lobby/LobbyManager.h"

/// The game's start screen (lobby), where players sign in. Shown at startup and after a session has ended.
class MainMenuScene : public StagedScene
{
public:
    explicit MainMenuScene(Stage &stage) : StagedScene(stage) { stage.layers.Add<LobbyManager>(); }

    void Start() override { versionChecker.Start(); }

private:
    GameVersionChecker versionChecker;
};
