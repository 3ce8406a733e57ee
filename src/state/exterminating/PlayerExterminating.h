#pragma once

#include <optional>
#include <set>
#include <string_view>

#include "base/Event.h"
#include "messages/PayloadRecords.h"

struct CompleteExterminatingAssignmentMessage;
struct JobTask;

/// The player's assignment in the Exterminating skill, which is to kill a number of monsters, and the points
/// that it gives. The server gives the assignment and decides when it is complete. The client also counts the
/// kills.
class PlayerExterminating
{
public:
    /// Raised when a kill was counted, an assignment was completed or a purchase was applied.
    static inline Event<> OnStateChanged;
    /// Raised when the server has started a fight against the assigned monster.
    static inline Event<const JobTask &> OnStartCombat;

    PlayerExterminating();

    int ExterminatingPoints() const { return points; }
    /// The current assignment. `nullptr` if the player has none.
    const ActiveExterminatingAssignment *CurrentAssignment() const
    {
        return assignment ? &*assignment : nullptr;
    }
    bool TaskIsCurrentAssignment(std::string_view taskName) const;
    /// Whether the player has bought the item. Only for items that can be bought once.
    bool ItemIsPurchased(ExterminatingShopUnlockType unlockType) const
    {
        return unlocked.contains(unlockType);
    }
    /// Whether the player can buy this item of the exterminating shop. With `notifyOnFailure`, shows an error
    /// if the player cannot buy it.
    bool CanPurchaseShopUnlock(ExterminatingShopUnlockType unlockType, bool notifyOnFailure) const;

    // Handlers for the server's messages
    void SetExterminatingPoints(int points) { this->points = points; }
    void SetCurrentAssignment(std::optional<ActiveExterminatingAssignment> assignment, bool startCombat);
    void SetUnlockedPurchases(const std::vector<ExterminatingShopUnlockType> &unlocks);
    void CompleteAssignment(const CompleteExterminatingAssignmentMessage &message);
    void ProcessPurchase(ExterminatingShopUnlockType unlockType);

    /// Counts kills of the assigned monster. Call it only for clan boss fights, because kills in other fights
    /// are counted automatically. In a group, each kill counts for all members.
    void AddKills(const JobTask &task, int kills, int teamSize);

private:
    void StartCombatAgainstCurrentAssignment() const;

    int points = 0;
    std::optional<ActiveExterminatingAssignment> assignment;
    std::set<ExterminatingShopUnlockType> unlocked;
    Subscription kills;
};
