#pragma once

#include <deque>

#include "engine/SingleRoutine.h"
#include "messages/PayloadRecords.h"
#include "messages/RaidMessages.h"
#include "state/SceneSingleton.h"
#include "state/raids/RaidTaskChoice.h"
#include "state/raids/RunningRaid.h"

/// The current raid of the player's party. The server decides everything that happens. This class applies its
/// messages to `RunningRaid` and raises events for the interface, also while the raid's page is closed.
class RaidManager : public SceneSingleton<RaidManager>
{
public:
    using Member = RunningRaid::Member;
    /// For each username, the received item and its amount.
    using Rewards = OrderedMap<std::string, ItemIdWithCost>;

    static inline Event<> OnRaidBegan;
    /// Raised when the raid has ended for the local player, while the other members may continue.
    static inline Event<const RunningRaid &> OnRaidEnded;
    /// Raised right after `OnRaidEnded` if the party has won. Passes the raid, and for each username the
    /// reward.
    static inline Event<const RunningRaid &, const Rewards &> OnRaidWon;
    /// Raised when the raid has reached its next node, which is a preparation or a battle.
    static inline Event<> OnNodeChanged;
    static inline Event<> OnVaultUpdated;
    /// Raised when a member has left, and when a member has started or ended an activity.
    static inline Event<> OnPlayersChanged;
    /// Raised when a player has hit an enemy. Passes the enemy's index and the damage.
    static inline Event<size_t, int> OnEnemyHit;
    /// Raised when a player has delivered items to the fortress or killed some of its enemies. When enemies
    /// attack the fortress, `OnFortressHit` is raised instead.
    static inline Event<> OnFortressChanged;
    static inline Event<> OnFortressHit;

    // Set by `RaidsLobbyManager`.
    RaidType ActiveRaidType = {};
    bool LocalPlayerIsRaidLeader = false;

    RaidTaskChoice TaskChoice;

    RaidManager();

    /// The current raid, or `nullptr`.
    const RunningRaid *Running() const { return raid.get(); }
    bool IsInRaid() const { return raid != nullptr; }
    /// Whether the item is used up as soon as a player has made it, to improve the fortress in the citadel
    /// raid. All other items go into the raid's vault.
    bool ItemWillBeConsumed(const Item &item) const;

    /// Starts the raid. `party` contains the members in the same order as in the lobby, because messages
    /// identify a member by index.
    void StartRaid(std::vector<RaidPlayerInfoToRelayToJoiningPlayer> party, const RaidsLevelInfo *level,
                   const StartRaidMessage &message);

    // Functions for the player's clicks

    /// Starts a preparation activity, or ends it if it is already running. Activities with several tasks use
    /// `TaskChoice` instead.
    void ToggleActivity(TaskType activity);
    /// Requests to equip an item from the raid's vault. A gemstone refines the player's weapon instead. Shows
    /// an error if that is not possible.
    void UseVaultItem(const Item &item);

private:
    /// The hits of the enemies' last attack that are not applied yet. They are applied one after another,
    /// with a short pause after each player who eats.
    struct Attack {
        std::deque<std::pair<std::string, RaidPlayerGotHit>> Hits;
        RunningRaid::Member EatingPlayer; ///< The player who eats `Food` between two hits.
        const Item *Food = nullptr;
    };

    // Phases of the raid, defined in RaidManager.cpp
    void OnPhaseStarted(RaidPhase phase);
    void StartNextNode();
    void BeginPreparation(int seconds);
    void OnPlayerLeft(const LeaveRaidLobbyMessage &message);
    void OnPartyDefeated();
    void OnEndRun(const RaidEndRunMessage &message);
    std::unique_ptr<RunningRaid> EndRaid();

    // Activities, vault and equipment, defined in RaidManagerPreparation.cpp
    void SubscribeToPreparation();
    void OnStartedActivity(const RaidPlayerStartedPrepActivityMessage &message);
    void EndActivity(const std::string &username);
    void OnResourcesRanOut(const std::string &username);
    void OnFailedToStart();
    void OnCompletedTask(TaskType activity, std::uint8_t taskId, int amount);
    void OnCompletedTaskWithCosts(TaskType activity, std::uint8_t taskId, int amountToAdd,
                                  int amountToRemove);
    /// Adds an item that a player has made or found to the raid's vault. In the citadel raid, some items are
    /// used up immediately instead, to improve the players' fortress.
    void AddProduct(int itemId, int amount, size_t memberIndex);
    void RemoveFromVault(int itemId, std::int64_t amount);
    void OnEquipped(const RaidPlayerEquippedItemMessage &message);
    void OnUnequipped(const RaidPlayerUnequippedItemMessage &message);
    void OnRefined(const std::string &username, int refinedItemId, int gemstoneItemId);

    // Battles, defined in RaidManagerBattles.cpp
    void SubscribeToBattles();
    void OnCombatStarted(const RaidPartyStartCombatMessage &message);
    void OnPlayerHitEnemy(const RaidPlayerAttackEnemyMessage &hit);
    void OnEnemyAttack(const RaidEnemyAttackPlayersMessage &message);
    Routine<> ApplyHitsWithPauses();
    /// Returns true if a player has to eat before the next hit, and false if all hits are applied.
    bool ApplyHitsUntilPlayerEats();
    void FinishAttack();
    void OnCitadelHitEnemy(const RaidCitadelHitEnemyMessage &hit);
    void OnEnemiesHitCitadel();

    std::unique_ptr<RunningRaid> raid;
    Attack attack;
    SingleRoutine attackRoutine;
};
