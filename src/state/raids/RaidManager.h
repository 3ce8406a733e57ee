#pragma once

#include <deque>

#include "engine/RoutineSlot.h"
#include "messages/PayloadRecords.h"
#include "messages/RaidMessages.h"
#include "state/SceneSingleton.h"
#include "state/raids/RaidTaskChoice.h"
#include "state/raids/RunningRaid.h"

/// The running raid of the player's party, from start to end. The server decides everything. This class
/// applies each message to `RunningRaid` and raises events for the interface, even if the raid's page is not
/// open.
class RaidManager : public SceneSingleton<RaidManager>
{
public:
    using Member = RunningRaid::Member;
    using Rewards = OrderedMap<std::string, ItemIdWithCost>;

    static inline Event<> OnRaidBegan;
    /// Raised when the raid has ended for the player; the other members may continue. `Running` already
    /// returns `nullptr`.
    static inline Event<const RunningRaid &> OnRaidEnded;
    /// Raised right after `OnRaidEnded` if the party has won. Passes the reward of each member by username.
    static inline Event<const RunningRaid &, const Rewards &> OnRaidWon;
    /// Raised when the next preparation or battle has begun.
    static inline Event<> OnNodeChanged;
    static inline Event<> OnVaultUpdated;
    /// Raised when a member has left or has started or ended an activity.
    static inline Event<> OnPlayersChanged;
    /// Passes the enemy's index and the damage.
    static inline Event<size_t, int> OnEnemyHit;
    /// Raised when resources were delivered to the fortress or its enemies were killed. Attacks on the
    /// fortress raise `OnFortressHit`.
    static inline Event<> OnFortressChanged;
    static inline Event<> OnFortressHit;

    // Set by `RaidsLobbyManager`
    RaidType ActiveRaidType = {};
    bool LocalPlayerIsRaidLeader = false;

    RaidTaskChoice TaskChoice;

    RaidManager();

    /// Returns `nullptr` if no raid is running.
    const RunningRaid *Running() const { return raid.get(); }
    bool IsInRaid() const { return raid != nullptr; }
    /// Whether the citadel uses up the item as soon as it arrives in the raid's vault.
    bool ItemWillBeConsumed(const Item &item) const;

    /// Starts the raid with the members of the lobby. Their order has to stay the same, because messages
    /// identify members by index.
    void StartRaid(std::vector<RaidPlayerInfoToRelayToJoiningPlayer> party, const RaidsLevelInfo *level,
                   const StartRaidMessage &message);

    // Actions of the player

    /// Starts the preparation activity, or ends it if it is the current one. For activities with several
    /// tasks see `TaskChoice`.
    void ToggleActivity(TaskType activity);
    /// Equips an item from the raid's vault, or refines the player's weapon if it is a gemstone. Shows an
    /// error if that is not possible.
    void UseVaultItem(const Item &item);

private:
    /// The remaining hits of the enemies' last attack. They are applied one after another, with a short pause
    /// after each player who eats.
    struct Attack {
        std::deque<std::pair<std::string, RaidPlayerGotHit>> Hits;
        RunningRaid::Member EatingPlayer; ///< The player who is eating `Food`.
        const Item *Food = nullptr;
    };

    // Phases of the raid, in RaidManager.cpp
    void OnPhaseStarted(RaidPhase phase);
    void Advance();
    void BeginPreparation(int seconds);
    void OnPlayerLeft(const LeaveRaidLobbyMessage &message);
    void OnPartyDefeated();
    void OnEndRun(const RaidEndRunMessage &message);
    std::unique_ptr<RunningRaid> End();

    // Activities, vault and equipment, in RaidManagerPreparation.cpp
    void SubscribeToPreparation();
    void OnStartedActivity(const RaidPlayerStartedPrepActivityMessage &message);
    void EndActivity(const std::string &username);
    void OnResourcesRanOut(const std::string &username);
    void OnFailedToStart();
    void OnCompletedTask(TaskType activity, std::uint8_t taskId, int amount);
    void OnCompletedTaskWithCosts(TaskType activity, std::uint8_t taskId, int amountToAdd,
                                  int amountToRemove);
    /// Adds an item that was made or found to the vault or, if the citadel uses it, to the fortress.
    void AddProduct(int itemId, int amount, size_t index);
    void RemoveFromVault(int itemId, std::int64_t amount);
    void OnEquipped(const RaidPlayerEquippedItemMessage &message);
    void OnUnequipped(const RaidPlayerUnequippedItemMessage &message);
    void OnRefined(const std::string &username, int refinedItemId, int gemstoneItemId);

    // Battles, in RaidManagerBattles.cpp
    void SubscribeToBattles();
    void OnCombatStarted(const RaidPartyStartCombatMessage &message);
    void OnPlayerHitEnemy(const RaidPlayerAttackEnemyMessage &hit);
    void OnEnemyAttack(const RaidEnemyAttackPlayersMessage &message);
    Routine<> ApplyHitsWithPauses();
    bool ApplyHitsUntilFood();
    void FinishAttack();
    void OnCitadelHitEnemy(const RaidCitadelHitEnemyMessage &hit);
    void OnEnemiesHitCitadel();

    std::unique_ptr<RunningRaid> raid;
    Attack attack;
    RoutineSlot attackRoutine;
};
