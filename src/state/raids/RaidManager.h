#pragma once

#include <deque>

#include "engine/RoutineSlot.h"
#include "messages/PayloadRecords.h"
#include "messages/RaidMessages.h"
#include "state/SceneSingleton.h"
#include "state/raids/RaidTaskChoice.h"
#include "state/raids/RunningRaid.h"

/// The raid that the player's party is in, from its start to its end. The server decides; this follows each
/// message once, whatever the player looks at.
class RaidManager : public SceneSingleton<RaidManager>
{
public:
    using Member = RunningRaid::Member;
    using Rewards = OrderedMap<std::string, ItemIdWithCost>;

    static inline Event<> OnRaidBegan;
    /// For the player; the others may go on without him. It is no longer `Running` by then.
    static inline Event<const RunningRaid &> OnRaidEnded;
    /// Right after `OnRaidEnded`, with what each of them has won.
    static inline Event<const RunningRaid &, const Rewards &> OnRaidWon;
    /// The next preparation or battle has begun.
    static inline Event<> OnNodeChanged;
    static inline Event<> OnVaultUpdated;
    /// Somebody has left, or does something else.
    static inline Event<> OnPlayersChanged;
    /// Its place, and the damage.
    static inline Event<size_t, int> OnEnemyHit;
    /// Fed, or rid of enemies. What its enemies take has an event of its own, since it changes no forecast.
    static inline Event<> OnFortressChanged;
    static inline Event<> OnFortressHit;

    // Of the lobby, which sets them
    RaidType ActiveRaidType = {};
    bool LocalPlayerIsRaidLeader = false;

    RaidTaskChoice TaskChoice;

    RaidManager();

    /// Null while no raid runs.
    const RunningRaid *Running() const { return raid.get(); }
    bool IsInRaid() const { return raid != nullptr; }
    /// For whoever hears that something comes into the vault: the citadel may use it up at once.
    bool ItemWillBeConsumed(const Item &item) const;

    /// The lobby's party goes in, in its order.
    void StartRaid(std::vector<RaidPlayerInfoToRelayToJoiningPlayer> party, const RaidsLevelInfo *level,
                   const StartRaidMessage &message);

    // What the player does there
    /// Takes the work up, or lays it down. For work with a choice see `TaskChoice`.
    void ToggleActivity(TaskType activity);
    /// Wears the item, or refines his weapon with it. He is told why not.
    void UseVaultItem(const Item &item);

private:
    /// What is left of an attack of the enemies. After each meal it pauses for a moment.
    struct Attack {
        std::deque<std::pair<std::string, RaidPlayerGotHit>> Hits;
        RunningRaid::Member Eater; ///< of the meal that goes on
        const Item *Meal = nullptr;
    };

    // RaidManager.cpp: the way through the raid
    void OnPhaseStarted(RaidPhase phase);
    void Advance();
    void BeginPreparation(int seconds);
    void OnPlayerLeft(const LeaveRaidLobbyMessage &message);
    void OnPartyDefeated();
    void OnEndRun(const RaidEndRunMessage &message);
    std::unique_ptr<RunningRaid> End();

    // RaidManagerPreparation.cpp: work, vault and gear
    void FollowPreparation();
    void OnStartedActivity(const RaidPlayerStartedPrepActivityMessage &message);
    void EndActivity(const std::string &username);
    void OnResourcesRanOut(const std::string &username);
    void OnFailedToStart();
    void OnCompletedTask(TaskType activity, std::uint8_t taskId, int amount);
    void OnCompletedTaskWithCosts(TaskType activity, std::uint8_t taskId, int given, int taken);
    /// To the vault, or into the fortress.
    void TakeIn(int itemId, int amount, size_t place);
    void RemoveFromVault(int itemId, std::int64_t amount);
    void OnEquipped(const RaidPlayerEquippedItemMessage &message);
    void OnUnequipped(const RaidPlayerUnequippedItemMessage &message);
    void OnRefined(const std::string &username, int refinedItemId, int gemstoneItemId);

    // RaidManagerBattles.cpp
    void FollowBattles();
    void OnCombatStarted(const RaidPartyStartCombatMessage &message);
    void OnPlayerHitEnemy(const RaidPlayerAttackEnemyMessage &hit);
    void OnEnemyAttack(const RaidEnemyAttackPlayersMessage &message);
    Routine<> PlayAttack();
    bool Strike();
    void FinishAttack();
    void OnCitadelHitEnemy(const RaidCitadelHitEnemyMessage &hit);
    void OnEnemiesHitCitadel();

    std::unique_ptr<RunningRaid> raid;
    Attack attack;
    RoutineSlot meals;
};
