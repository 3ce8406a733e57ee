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
#include "state/combat/CombatTeam.h"

/// The player's fight, from the monster's lobby to its end. The server decides every hit. This class keeps
/// the client's copy of the fight in sync and raises events for the interface. It works the same while the
/// fight is not visible. `CombatStateManager` knows whether the player is in a lobby or a fight.
///
/// In a solo fight, the player is the only fighter. In a group fight, messages identify the fighters by their
/// index in the group.
///
/// `Loot`, `Protection`, `Timers` and `Statistics` are updated before this class raises its own events.
class FightManager : public SceneSingleton<FightManager>
{
public:
    /// A fighter, or `nullptr` for an index without one. Store this and not the index, which changes when a
    /// member leaves.
    using Fighter = CombatTeam::Member;

    /// Raised when the server has confirmed a fight, or when a fight begins without a request.
    static inline Event<> OnBegin;
    /// Raised when a fight has ended. The combat state is already `NotInCombat`.
    static inline Event<> OnEndCombat;
    /// Raised right after `OnEndCombat` if it was a group fight. Passes the group, so that its results can
    /// still be shown.
    static inline Event<const std::shared_ptr<CombatTeam> &> OnGroupFightOver;
    /// Raised when a player has attacked: hit, miss or kill. The monster's health is already updated;
    /// experience and loot are not.
    static inline Event<const PlayerHitsEnemyMessage &> OnPlayerAttack;
    /// Raised when the monster has attacked. The damage is already applied; food that the player eats because
    /// of it is not.
    static inline Event<const EnemyHitsPlayerMessage &> OnEnemyAttack;
    static inline Event<const Fighter &, const Item &> OnPlayerAte;
    /// Raised when a fighter has received loot.
    static inline Event<const Fighter &> OnLootReceived;
    /// Raised when the effect of an equipped item was triggered.
    static inline Event<const Fighter &> OnItemEffect;
    /// Raised when a fighter's health, equipment or protection has changed, including death and revival.
    static inline Event<const Fighter &> OnFighterChanged;
    static inline Event<const Fighter &, EmojiType> OnEmoji;
    /// Raised when the monster has respawned.
    static inline Event<> OnReadyForCombat;
    /// Raised after a kill, with the number of players in the fight. Loot and statistics are already updated.
    static inline Event<const JobTask &, int> OnKill;
    /// Raised when a boss has dropped loot, with the drop and the username of the player who receives it.
    static inline Event<const JobTask &, const ItemChange &, const std::string &> OnBossDefeated;

    CombatLootAndHistoryManager Loot;
    CombatProtectionLogic Protection;
    CombatTaskTimer Timers;
    /// Statistics of the current fight, or of the last one. Each fight has its own object, which can be kept
    /// after the fight.
    std::shared_ptr<CombatSessionStatsTracker> Statistics = std::make_shared<CombatSessionStatsTracker>();

    FightManager();

    /// The monster of the lobby or the fight, or `nullptr`.
    const JobTask *Task() const { return state.Monster(); }
    /// True during a fight, false in a lobby.
    bool IsRunning() const { return state.IsInCombat(); }
    /// Whether the player has left a fight that the server has not ended yet.
    bool HasJustLeft() const { return serverFight.Monster && !IsRunning(); }
    /// The local player as a fighter. `Timers` uses it to identify the player's attack timer.
    const Fighter &Self() const { return self; }
    /// The group of the running fight. `nullptr` in a solo fight and in a lobby.
    std::shared_ptr<CombatTeam> Group() const;
    Fighter FindFighter(std::uint8_t index) const;
    /// Multiplies the experience from the player's hits. Depends on the size of the group and on clan members
    /// in it.
    float ExperienceMultiplier() const;
    // Current fight
    AttackStyle NpcAttackStyleWeakness() const { return serverFight.NpcAttackStyleWeakness; }
    /// The monster's health. Back at the maximum as soon as the monster has died.
    int EnemyHealth() const { return serverFight.EnemyHealth; }
    /// Seconds until the dead monster respawns, or 0 if it is alive.
    double RespawnTimer() const;

    // Lobby
    void Setup(const JobTask &monster);
    /// Sends a request to start the fight. Returns false if something prevents it; the player sees the
    /// reason.
    bool SendCombatRequestToServer();
    /// Ends a lobby or a tutorial fight without collecting loot.
    void ClearCombatLogic();

    // Fight

    /// Starts a fight that already runs on the server. Replaces a running fight but keeps its loot.
    void ImmediatelyBeginCombat(const JobTask &monster);
    /// Sets whether the fight's page is visible. Called by that page.
    void SetInView(bool inView);
    /// Applies the delayed effects of the monster's last hit immediately.
    void FinishHit();
    /// `manualLeave`: the player leaves, so the server has to be notified.
    void EndCombat(bool manualLeave);
    /// Ends a fight that the player did not choose to end, and collects the loot. Returns true if a popup
    /// lists loot that did not fit into the inventory. `serverKeepsRest`: the popup says that the player
    /// receives the rest later.
    bool EndWithLoot(bool manualLeave, bool serverKeepsRest = true);
    /// Ends the fight because the player wants to leave, and collects the loot. Asks for confirmation if some
    /// loot does not fit or the monster is a boss.
    void LeaveWithLoot();
    /// Wraps an action for a confirmation dialog, so that it does nothing if this fight has ended before the
    /// player confirms.
    std::function<void()> IfStillRunning(std::function<void()> action) const;

    // Runs of several fights against the same boss
    bool CanEndBossRun() const;
    void EndBossRun();
    /// Called when the server announces that the current fight is the last one of the run.
    void OnBossRunEnds();

private:
    /// The effects of a monster's hit that are applied after a short delay, so that the player sees the hit
    /// first.
    struct DelayedEffects {
        EnemyHitsPlayerMessage Hit;
        Fighter Victim;
    };
    /// The fight that runs on the server. It can outlast the player's part in it: until the server has
    /// processed that the player has left, its messages are still applied here.
    struct ServerFight {
        const JobTask *Monster = nullptr;  ///< `nullptr` without a fight.
        std::shared_ptr<CombatTeam> Group; ///< `nullptr` in a solo fight.
        AttackStyle NpcAttackStyleWeakness = {};
        int EnemyHealth = 0;
        bool IsLastOfRun = false; ///< Whether this is the last fight of the boss run.
    };

    void SubscribeToGroupEvents();
    void OnReceiveCombatConfirmation(const StartCombatMessage &message);
    void Begin();
    void ApplyFightStart();
    void CancelRequest();
    void OnEndCombatReceived(const EndCombatMessage &message);
    void ClearFight();

    void OnPlayerHitEnemy(const PlayerHitsEnemyMessage &hit);
    void ShowHit(const PlayerHitsEnemyMessage &hit);
    void GainExperience(const ExperienceGain &gain) const;
    void ApplyKill(const PlayerHitsEnemyMessage &hit);
    void AddDrop(const ItemChange &drop);
    void ApplyBossKill(const std::optional<ItemChange> &drop, const Fighter &receiver);
    Routine<> Respawn(double seconds);
    void EndRespawn();

    void OnEnemyHitPlayer(const EnemyHitsPlayerMessage &hit);
    void TakeDamage(const Fighter &victim, const EnemyHitsPlayerMessage &hit);
    Routine<> FinishHitAfterDelay();
    void RaiseFoodEvents(const Fighter &eater, const Item &food);
    void HandleDeath();
    void OnItemEffects(const Fighter &fighter, const std::vector<ItemSpecialEffectTriggerNetwork> &effects);
    void OnKronosLoot(const KronosExtraLootTriggeredMessage &message);
    void OnYoink();

    // Group fights
    void PrepareGroupFight(const CombatTeam &group) const;
    /// Applies the delayed effects of the last hit and then calls `act` with the fighter. Does nothing if
    /// there is no fighter at this index.
    void WithMember(std::uint8_t index, const std::function<void(const Fighter &)> &act);
    void SetHealth(const Fighter &fighter, int health);
    void UpdateSelf();
    void Die(const Fighter &fighter);
    void ReviveAll();
    void ApplyFood(const Fighter &fighter, const Item &food);
    void OnMemberLeft(const std::string &username);

    CombatStateManager &state = CombatStateManager::Instance();
    Fighter self = std::make_shared<CombatTeamPlayer>();
    double respawnTime = 0;
    ServerFight serverFight;
    std::optional<DelayedEffects> delayedEffects;
    RoutineSlot respawn;
    RoutineSlot effectDelay;
};
