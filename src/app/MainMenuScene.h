#pragma once

#include "app/Stage.h"

/// Where the player signs in, and where he comes back to when a session ends.
class MainMenuScene : public StagedScene
{
public:
    explicit MainMenuScene(Stage &stage) : StagedScene(stage) {}
};
