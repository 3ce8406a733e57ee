#pragma once

#include "app/Stage.h"
#include "screens/account/ReviewPromptingManager.h"
#include "screens/chat/ChatAnnouncer.h"
#include "screens/items/ItemPresentations.h"
#include "screens/skilling/TaskPages.h"
#include "screens/tutorial/FTUEManager.h"
#include "state/GameState.h"
#include "ui/motion/ParticleEffectManager.h"
#include "ui/navigation/GameFrame.h"

/// The game of a signed-in player. Its parts are made in the order of the members here, first the state
/// and then the screens, and follow events in that order.
class GameScene : public StagedScene
{
public:
    explicit GameScene(Stage &stage);

    void Start() override;

private:
    void FillFrame();
    void AddPages();
    void BeginPlay();
    /// For whom a fight has gone on while he was away.
    static void WelcomeFighter(const LoginDataMessage &snapshot);

    GameState state;
    Subscription reloads = PlayerData::OnLoginDataReloaded.Subscribe([this] { BeginPlay(); });

    Subscription withdrawals;

    GameFrame &frame = stage.layers.Add<GameFrame>();
    ParticleEffectManager &particles = stage.layers.Add<ParticleEffectManager>();
    TaskPages taskPages{frame.navigation};
    ItemPresentations itemPresentations;
    ReviewPromptingManager reviews;
    ChatAnnouncer chatAnnouncer;
    FTUEManager tutorial; // last: it points at what the others have made
};
