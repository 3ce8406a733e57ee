#pragma once

#include <memory>
#include <optional>

#include "engine/SingleRoutine.h"
#include "messages/CombatMessages.h"
#include "state/SceneSingleton.h"
#include "state/combat/CombatLootAndHistoryManager.h"
#include "state/combat/CombatProtectionLogic.h"
#include "state/combat/CombatSessionStatsTracker.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/CombatTaskTimer.h"
#include "state/combat/CombatTeam.h"

/// The player's fight, from the monster's lobby to the end of the fight. The server decides every hit. This
/// class applies the server's messages and raises events for the interface, also while the fight's page is
/// hidden.
///
/// In a group fight, messages identify the fighters by their index in the group.
///
/// `Loot`, `Protection`, `Timers` and `Statistics` are updated before this class raises its events.
class FightManager : public SceneSingleton<FightManager>
{
public:
    /// A player in the fight. Store this and not the player's index in the group, which changes when a member
    /// leaves.
    using Fighter = CombatTeam::Member;

    static inline Event<> OnBegin;
    /// Raised when a fight has ended. The combat state is then already `NotInCombat`.
    static inline Event<> OnEndCombat;
    /// Raised when a group fight has ended, right after `OnEndCombat`. Passes the group, whose results can
    /// still be shown.
    static inline Event<const std::shared_ptr<CombatTeam> &> OnGroupFightOver;
    /// Raised when a player has attacked the monster, also if the attack has missed. The monster's health is
    /// already updated. Experience and loot are added after this event.
    static inline Event<const PlayerHitsEnemyMessage &> OnPlayerAttack;
    /// Raised when the monster has attacked a player. The damage is already applied. If the player eats
    /// because of the damage, the healing follows after this event.
    static inline Event<const EnemyHitsPlayerMessage &> OnEnemyAttack;
    static inline Event<const Fighter &, const Item &> OnPlayerAte;
    static inline Event<const Fighter &> OnLootReceived;
    static inline Event<const Fighter &> OnItemEffect;
    /// Raised when a fighter's health, equipment or protection has changed, including death and revival.
    static inline Event<const Fighter &> OnFighterChanged;
    static inline Event<const Fighter &, EmojiType> OnEmoji;
    /// Raised when the next monster has appeared after a kill, so that the fight can continue.
    static inline Event<> OnReadyForCombat;
    /// Raised after a kill, when loot and statistics are already updated. Passes the monster and the number
    /// of players in the fight.
    static inline Event<const JobTask &, int> OnKill;
    /// Raised when a boss has dropped loot. Passes the boss, the loot and the username of the player who
    /// receives it.
    static inline Event<const JobTask &, const ItemChange &, const std::string &> OnBossDroppedLoot;

    CombatLootAndHistoryManager Loot;
    CombatProtectionLogic Protection;
    CombatTaskTimer Timers;
    /// Statistics of the current fight, or of the last one if none is running. Each fight has its own object,
    /// which can be kept after the fight.
    std::shared_ptr<CombatSessionStatsTracker> Statistics = std::make_shared<CombatSessionStatsTracker>();

    FightManager();

    /// The monster of the current lobby or fight, or `nullptr`.
    const JobTask *Task() const { return state.Monster(); }
    /// True during a fight. False in a lobby.
    bool IsRunning() const { return state.IsInCombat(); }
    /// Whether the player has left a fight that still runs on the server.
    bool HasJustLeft() const { return serverFight.Monster && !IsRunning(); }
    /// The local player as a fighter.
    const Fighter &Self() const { return self; }
    /// The group of the current fight. `nullptr` in a solo fight, in a lobby and outside of fights.
    std::shared_ptr<CombatTeam> Group() const;
    Fighter FindFighter(std::uint8_t index) const;
    /// The factor for the experience from the player's hits. Depends on the size of the group and on whether
    /// it contains another clan member.
    float ExperienceMultiplier() const;
    // State of the current fight
    AttackStyle NpcAttackStyleWeakness() const { return serverFight.NpcAttackStyleWeakness; }
    /// The monster's current health. After a kill, the full health of the next monster.
    int EnemyHealth() const { return serverFight.EnemyHealth; }
    /// Seconds until the next monster appears. 0 if the monster is alive.
    double RespawnTimer() const;

    // Functions for the lobby
    void Setup(const JobTask &monster);
    /// If something prevents the fight, shows the reason and returns false.
    bool SendCombatRequestToServer();
    /// Closes the lobby or cancels the requested fight. In the tutorial, also stops a running fight.
    void ClearCombatLogic();

    // Functions for a running fight

    /// Starts a fight that is already running on the server. Replaces the current fight, but keeps its loot.
    void ImmediatelyBeginCombat(const JobTask &monster);
    /// Called by the fight's page when it becomes visible or hidden.
    void OnPageVisibilityChanged(bool isVisible);
    /// Applies the delayed effects of the monster's last hit immediately: healing by auto-eat, or the
    /// player's death.
    void FinishHit();
    /// Ends the fight. Set `manualLeave` if the player has left it: then the server is notified.
    void EndCombat(bool manualLeave);
    /// Collects the loot and ends the fight, without asking the player. If some loot does not fit into the
    /// inventory, lists it in a popup and returns true. With `serverKeepsRest`, the popup says that the
    /// player receives this loot later.
    bool EndWithLoot(bool manualLeave, bool serverKeepsRest = true);
    /// Collects the loot and ends the fight, because the player wants to leave. Asks for confirmation if the
    /// monster is a boss or some loot does not fit.
    void LeaveWithLoot();
    /// Whether the player loses a boss key by leaving the fight.
    bool CostsOwnKey() const;
    /// Returns a function that calls `action` only if the current fight is still running. For confirmation
    /// dialogs, because the fight can end before the player confirms.
    std::function<void()> IfStillRunning(std::function<void()> action) const;

    // Boss runs: several fights in a row against the same boss
    bool CanEndBossRun() const;
    void EndBossRun();
    /// Called when the server reports that the current fight is the last one of the boss run.
    void OnBossRunEnds();

private:
    /// The effects of a monster's hit that are applied after a short delay, so that the player sees the
    /// damage first: healing by auto-eat, or the player's death.
    struct DelayedEffects {
        EnemyHitsPlayerMessage Hit;
        Fighter Victim;
    };
    /// The fight as it runs on the server. If the player leaves, it continues there for a moment, and the
    /// client still applies its messages.
    struct ServerFight {
        const JobTask *Monster = nullptr;  ///< `nullptr` if no fight is running.
        std::shared_ptr<CombatTeam> Group; ///< `nullptr` in a solo fight.
        AttackStyle NpcAttackStyleWeakness = {};
        int EnemyHealth = 0;
        bool UsesOwnKey = false;  ///< Whether the local player's key has unlocked the boss.
        bool IsLastOfRun = false; ///< Whether this is the last of several fights in a row against a boss.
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
    /// Calls `action` with the member at this index, after applying the delayed effects of the last hit. Does
    /// nothing if there is no such member.
    void CallWithMember(std::uint8_t index, const std::function<void(const Fighter &)> &action);
    void SetHealth(const Fighter &fighter, int health);
    void UpdateOwnHealth();
    void Die(const Fighter &fighter);
    void ReviveAll();
    void ApplyFood(const Fighter &fighter, const Item &food);
    void OnMemberLeft(const std::string &username);

    CombatStateManager &state = CombatStateManager::Instance();
    Fighter self = std::make_shared<CombatTeamPlayer>();
    double respawnTime = 0;
    ServerFight serverFight;
    std::optional<DelayedEffects> delayedEffects;
    SingleRoutine respawn;
    SingleRoutine effectDelay;
};
