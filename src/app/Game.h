#pragma once

#include "app/Stage.h"
#include "screens/menu/ServerUpdateManager.h"
#include "session/GameManager.h"
#include "state/account/NetworkClientMobileConnectionChecker.h"
#include "ui/look/GameBackgroundManager.h"
#include "ui/popups/PopupManager.h"

/// The whole client: the objects that exist as long as the game runs, and the stage that shows the active
/// scene. The constructor starts the game; after that, the frame clock drives it.
class Game : public ViewModel
{
    VIEW_MODEL(Game)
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
