#pragma once

#include <optional>
#include <set>
#include <string_view>

#include "base/Event.h"
#include "messages/PayloadRecords.h"

struct CompleteExterminatingAssignmentMessage;
struct JobTask;

/// The player's Exterminating assignment (a monster and a number of kills) and points. The server gives the
/// assignment, decides when it is complete and awards the points. The client counts the kills too.
class PlayerExterminating
{
public:
    /// Raised when kills were counted, an assignment was completed or a purchase was applied.
    static inline Event<> OnStateChanged;
    /// Raised when the server has started a fight against the assigned monster.
    static inline Event<const JobTask &> OnStartCombat;

    PlayerExterminating();

    int ExterminatingPoints() const { return points; }
    /// Returns `nullptr` if the player has no assignment.
    const ActiveExterminatingAssignment *CurrentAssignment() const
    {
        return assignment ? &*assignment : nullptr;
    }
    bool TaskIsCurrentAssignment(std::string_view taskName) const;
    /// Only for items that can be bought once.
    bool ItemIsPurchased(ExterminatingShopUnlockType unlockType) const
    {
        return unlocked.contains(unlockType);
    }
    /// Whether the player can buy the item. Shows the reason why not if `notifyOnFailure` is set. A missing
    /// assignment for `CancelTask` is always shown.
    bool CanPurchaseShopUnlock(ExterminatingShopUnlockType unlockType, bool notifyOnFailure) const;

    // Changes sent by the server
    void SetExterminatingPoints(int points) { this->points = points; }
    void SetCurrentAssignment(std::optional<ActiveExterminatingAssignment> assignment, bool startCombat);
    void SetUnlockedPurchases(const std::vector<ExterminatingShopUnlockType> &unlocks);
    void CompleteAssignment(const CompleteExterminatingAssignmentMessage &message);
    void ProcessPurchase(ExterminatingShopUnlockType unlockType);

    /// Counts kills if the monster is assigned. Kills in normal fights are counted automatically. In a group,
    /// every kill counts for all members.
    void AddKills(const JobTask &task, int kills, int teamSize);

private:
    void StartCombatAgainstCurrentAssignment() const;

    int points = 0;
    std::optional<ActiveExterminatingAssignment> assignment;
    std::set<ExterminatingShopUnlockType> unlocked;
    Subscription kills;
};
