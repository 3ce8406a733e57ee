#pragma once

#include <memory>
#include <optional>

#include "engine/RoutineSlot.h"
#include "messages/CombatMessages.h"
#include "state/SceneSingleton.h"
#include "state/combat/CombatLootAndHistoryManager.h"
#include "state/combat/CombatProtectionLogic.h"
#include "state/combat/CombatSessionStatsTracker.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/CombatTaskTimer.h"

/// The player's fight, from the monster's lobby to its end. The server strikes and decides; this keeps the
/// player's copy in step with it, and tells whoever draws the fight. It goes on in the same way while nobody
/// looks: then the state is one of the `OutOfCombatView…`.
///
/// Loot, protection, timers and statistics are parts of it, and hear of each message before the fight does.
class FightManager : public SceneSingleton<FightManager>
{
public:
    /// The server has confirmed a fight, or it was entered directly.
    static inline Event<> OnBegin;
    /// Of a fight or of a lobby. The state is `NotInCombat` by then.
    static inline Event<> OnEndCombat;
    /// The player has struck: hit, miss or kill. The monster's new health is known, and nothing is booked
    /// yet.
    static inline Event<const PlayerHitsEnemyMessage &> OnPlayerAttack;
    /// The monster has struck. The damage is taken, and a meal is still to come.
    static inline Event<const EnemyHitsPlayerMessage &> OnEnemyAttack;
    static inline Event<const Item &> OnMeal;
    /// The dead monster is back.
    static inline Event<> OnReadyForCombat;
    /// With its drop and the amount.
    static inline Event<const JobTask &, const Item &, int> OnBossDefeated;

    CombatLootAndHistoryManager Loot;
    CombatProtectionLogic Protection;
    CombatTaskTimer Timers;
    /// Of the running fight, or of the last one. Each has its own, which whoever shows it may keep.
    std::shared_ptr<CombatSessionStatsTracker> Statistics = std::make_shared<CombatSessionStatsTracker>();

    FightManager();

    /// The monster of the lobby or of the fight; null with neither.
    const JobTask *Task() const { return task; }
    /// False in a lobby.
    bool IsRunning() const { return running; }
    /// So lately that the server may not have heard of it yet.
    bool HasJustLeft() const;
    /// Whose attacks `Timers` counts.
    const CombatTeamPlayer &Self() const { return self; }
    AttackStyle NpcAttackStyleWeakness() const { return npcAttackStyleWeakness; }
    /// Full again as soon as it has died.
    int EnemyHealth() const { return enemyHealth; }
    /// Seconds until the dead monster is back; 0 while it lives.
    double RespawnTimer() const;

    // The lobby
    void Setup(const JobTask &monster, CombatState lobby = CombatState::InLobbySolo);
    /// Asks for the fight. False when something stands in the way, which the player is told.
    bool SendCombatRequestToServer();
    /// Ends lobby and tutorial fight without loot.
    void ClearCombatLogic();

    // The fight
    /// Takes up a fight that the server runs already. One that is followed here is replaced, but not its
    /// loot.
    void ImmediatelyBeginCombat(const JobTask &monster);
    /// Whether the player has the fight in front of him. Whoever shows it says so.
    void SetInView(bool inView);
    /// `manualLeave`: the server does not know yet.
    void EndCombat(bool manualLeave);
    /// The fight's end is the player's wish: takes the loot along, or asks him when not all of it fits.
    void LeaveWithLoot();

    // Several rounds against a boss
    bool CanEndBossRun() const;
    void EndBossRun();

private:
    /// What a hit brings a moment later, so that the player sees the blow first.
    using Consequences = std::optional<EnemyHitsPlayerMessage>;

    void FollowInterrupts();
    void OnReceiveCombatConfirmation(const StartCombatMessage &message);
    void Begin(AttackStyle weakness);
    void CallOffRequest();
    void SpendKey() const;
    void Forget();

    void OnPlayerHitEnemy(const PlayerHitsEnemyMessage &hit);
    void Learn(const ExperienceGain &gain) const;
    void BookKill(const PlayerHitsEnemyMessage &hit);
    void BookBoss(const std::optional<ItemChange> &drop);
    Routine<> Respawn(double seconds);
    void Revive();

    void OnEnemyHitPlayer(const EnemyHitsPlayerMessage &hit);
    Routine<> FinishHitSoon();
    void FinishHit();
    static void TellOfMeal(const Item &food);
    void HandleDeath();
    void OnItemEffects(const std::vector<ItemSpecialEffectTriggerNetwork> &effects);
    void OnKronosLoot(const KronosExtraLootTriggeredMessage &message);

    const JobTask *task = nullptr;
    bool requested = false; ///< the server may run this fight without our knowing yet
    bool running = false;
    bool inView = false;
    bool runEnds = false;
    CombatTeamPlayer self;
    AttackStyle npcAttackStyleWeakness = {};
    int enemyHealth = 0;
    double readyAt = 0;
    std::optional<double> leftAt;
    Consequences pending;
    RoutineSlot respawn;
    RoutineSlot consequences;
};
