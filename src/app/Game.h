#pragma once

#include "app/Stage.h"
#include "session/GameManager.h"
#include "ui/look/GameBackgroundManager.h"
#include "ui/popups/PopupManager.h"

/// The whole client: what lasts from its start to its end, and the scenes that come and go in front of the
/// background. Making it starts it; from then on the frame clock drives it.
class Game : public Screen
{
    SCREEN(Game)
    Q_PROPERTY(Screen *background READ Background CONSTANT)
    Q_PROPERTY(Stage *stage READ ViewStage CONSTANT)
    Q_PROPERTY(Screen *popups READ ViewPopups CONSTANT)

public:
    GameBackgroundManager background{this};
    Stage stage{this};
    PopupManager popups{this};

    Game();
    ~Game() override;

private:
    void RegisterScenes();

    Screen *Background() { return &background; }
    Stage *ViewStage() { return &stage; }
    Screen *ViewPopups() { return &popups; }

    GameManager gameManager;
    std::vector<Subscription> subscriptions;
};
