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

/// The player's fight, from the monster's lobby to its end. The server strikes and decides; this keeps the
/// player's copy in step with it, and tells whoever draws the fight. It goes on in the same way while nobody
/// looks. Where the player stands is the `CombatStateManager`'s.
///
/// Alone the player is its only fighter. In a group the messages name the fighters by their places there.
///
/// Loot, protection, timers and statistics are parts of it, and hear of each message before the fight does.
class FightManager : public SceneSingleton<FightManager>
{
public:
    /// Whoever waits or draws keeps this, and not his place. Null for a place at which nobody is.
    using Fighter = CombatTeam::Member;

    /// The server has confirmed a fight, or it was entered directly.
    static inline Event<> OnBegin;
    /// Of a fight or of a lobby. The state is `NotInCombat` by then.
    static inline Event<> OnEndCombat;
    /// A group's fight has ended, right after `OnEndCombat`. What its members have done outlasts the group.
    static inline Event<const std::shared_ptr<CombatTeam> &> OnGroupFightOver;
    /// A player has struck: hit, miss or kill. The monster's new health is known, and nothing is booked yet.
    static inline Event<const PlayerHitsEnemyMessage &> OnPlayerAttack;
    /// The monster has struck. The damage is taken, and a meal is still to come.
    static inline Event<const EnemyHitsPlayerMessage &> OnEnemyAttack;
    static inline Event<const Fighter &, const Item &> OnPlayerAte;
    /// Somebody has won loot.
    static inline Event<const Fighter &> OnLootWon;
    /// Something that somebody wears has had its effect.
    static inline Event<const Fighter &> OnItemEffect;
    /// His health, his gear or his protection. He may have fallen, or risen again.
    static inline Event<const Fighter &> OnFighterChanged;
    static inline Event<const Fighter &, EmojiType> OnEmoji;
    /// The dead monster is back.
    static inline Event<> OnReadyForCombat;
    /// With how many have fought it. What it left is booked.
    static inline Event<const JobTask &, int> OnKill;
    /// With its drop, and the name of who has won it.
    static inline Event<const JobTask &, const ItemChange &, const std::string &> OnBossDefeated;

    CombatLootAndHistoryManager Loot;
    CombatProtectionLogic Protection;
    CombatTaskTimer Timers;
    /// Of the running fight, or of the last one. Each has its own, which whoever shows it may keep.
    std::shared_ptr<CombatSessionStatsTracker> Statistics = std::make_shared<CombatSessionStatsTracker>();

    FightManager();

    /// The monster of the lobby or of the fight; null with neither.
    const JobTask *Task() const { return state.Monster(); }
    /// False in a lobby.
    bool IsRunning() const { return state.IsInCombat(); }
    /// The server may not have heard of it yet, and fights on.
    bool HasJustLeft() const { return battle.Monster && !IsRunning(); }
    /// The player, as one of those who fight. `Timers` counts their attacks.
    const Fighter &Self() const { return self; }
    /// Null alone, and in a lobby.
    std::shared_ptr<CombatTeam> Group() const;
    Fighter FindFighter(std::uint8_t place) const;
    /// Of what the player learns with a hit.
    float ExperienceMultiplier() const;
    // Of the running fight
    AttackStyle NpcAttackStyleWeakness() const { return battle.NpcAttackStyleWeakness; }
    /// Full again as soon as it has died.
    int EnemyHealth() const { return battle.EnemyHealth; }
    /// Seconds until the dead monster is back; 0 while it lives.
    double RespawnTimer() const;

    // The lobby
    void Setup(const JobTask &monster);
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
    /// Brings at once what the last blow brings a moment after it.
    void FinishHit();
    /// `manualLeave`: the server does not know yet.
    void EndCombat(bool manualLeave);
    /// Ends a fight that the player did not choose to end, and collects the loot. Returns true if a popup
    /// shows which items had no room. `serverKeepsRest`: the server gives them to the player once there is
    /// room.
    bool EndWithLoot(bool manualLeave, bool serverKeepsRest = true);
    /// The fight's end is the player's wish: takes the loot along, or asks him when not all of it fits. A
    /// boss he does not leave unasked either.
    void LeaveWithLoot();
    /// For the answer to a question: it does nothing when that fight is over by then.
    std::function<void()> IfStillRunning(std::function<void()> action) const;

    // Several rounds against a boss
    bool CanEndBossRun() const;
    void EndBossRun();
    /// The server says that this round is the last.
    void OnBossRunEnds();

private:
    /// What a hit brings a moment later, so that the player sees the blow first.
    struct Consequences {
        EnemyHitsPlayerMessage Hit;
        Fighter Victim;
    };
    /// The fight as the server runs it. Whatever it brings is booked, also when the player has left: the
    /// server has booked it before it heard of that.
    struct Battle {
        const JobTask *Monster = nullptr;  ///< null without a fight
        std::shared_ptr<CombatTeam> Group; ///< null alone
        AttackStyle NpcAttackStyleWeakness = {};
        int EnemyHealth = 0;
        bool RunEnds = false; ///< with this round
    };

    void FollowGroup();
    void OnReceiveCombatConfirmation(const StartCombatMessage &message);
    void Begin();
    void Join();
    void CallOffRequest();
    void OnEndCombatReceived(const EndCombatMessage &message);
    void Forget();

    void OnPlayerHitEnemy(const PlayerHitsEnemyMessage &hit);
    void ShowHit(const PlayerHitsEnemyMessage &hit);
    void Learn(const ExperienceGain &gain) const;
    void ApplyKill(const PlayerHitsEnemyMessage &hit);
    void Win(const ItemChange &drop);
    void ApplyBoss(const std::optional<ItemChange> &drop, const Fighter &winner);
    Routine<> Respawn(double seconds);
    void Revive();

    void OnEnemyHitPlayer(const EnemyHitsPlayerMessage &hit);
    void TakeDamage(const Fighter &victim, const EnemyHitsPlayerMessage &hit);
    Routine<> FinishHitSoon();
    void NotifyOfMeal(const Fighter &eater, const Item &food);
    void HandleDeath();
    void OnItemEffects(const Fighter &fighter, const std::vector<ItemSpecialEffectTriggerNetwork> &effects);
    void OnKronosLoot(const KronosExtraLootTriggeredMessage &message);
    void OnYoink();

    // In a group
    void GreetGroup(const CombatTeam &group) const;
    /// Finishes what waits first. Nothing happens for a place at which nobody is.
    void WithMember(std::uint8_t place, const std::function<void(const Fighter &)> &act);
    void SetHealth(const Fighter &fighter, int health);
    void MirrorPlayer();
    void Fall(const Fighter &fighter);
    void RaiseAll();
    void Eat(const Fighter &fighter, const Item &food);
    void OnMemberLeft(const std::string &username);

    CombatStateManager &state = CombatStateManager::Instance();
    Fighter self = std::make_shared<CombatTeamPlayer>();
    double readyAt = 0;
    Battle battle;
    std::optional<Consequences> pending;
    RoutineSlot respawn;
    RoutineSlot consequences;
};
