#pragma once

#include "app/Stage.h"
#include "screens/menu/ServerUpdateManager.h"
#include "session/GameManager.h"
#include "state/account/NetworkClientMobileConnectionChecker.h"
#include "ui/look/GameBackgroundManager.h"
#include "ui/popups/PopupManager.h"

/// The whole client: what lasts from its start to its end, and the scenes that come and go in front of the
/// background. Making it starts it; from then on the frame clock drives it.
class Game : public Screen
{
    SCREEN(Game)
    CHILD(GameBackgroundManager, background)
    CHILD(Stage, stage)
    CHILD(PopupManager, popups)
    CHILD(ServerUpdateManager, serverUpdate)

public:
    Game();
    ~Game() override;

private:
    void RegisterScenes();

    GameManager gameManager;
    NetworkClientMobileConnectionChecker connectionChecker;
    Subscriptions subscriptions;
};
