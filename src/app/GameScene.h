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

/// The scene for a signed-in player. The order of the members matters: the game state is created before the
/// screens, and objects that are created earlier also handle events earlier.
class GameScene : public StagedScene
{
public:
    explicit GameScene(Stage &stage);

    void Start() override;

private:
    void AddFrameParts();
    void AddPages();
    void BeginPlay();
    /// Applies the offline progress of a fight and shows it to the player.
    static void ApplyOfflineCombat(const LoginDataMessage &snapshot);

    GameState state;
    Subscription reloads = PlayerData::OnLoginDataReloaded.Subscribe([this] { BeginPlay(); });

    Subscription withdrawalSubscription;

    GameFrame &frame = stage.layers.Add<GameFrame>();
    ParticleEffectManager &particles = stage.layers.Add<ParticleEffectManager>();
    TaskPages taskPages{frame.navigation};
    ItemPresentations itemPresentations;
    ReviewPromptingManager reviews;
    ChatAnnouncer chatAnnouncer;
    FTUEManager tutorial; // last, because the tutorial highlights parts of the other objects
};
