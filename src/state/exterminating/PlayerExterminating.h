#pragma once

#include <optional>
#include <set>
#include <string_view>

#include "base/Event.h"
#include "messages/PayloadRecords.h"

struct CompleteExterminatingAssignmentMessage;
struct JobTask;

/// Whom the player has to exterminate, and the points that it has brought him. The server assigns, decides
/// when it is done, and pays; the kills are counted here too, as he makes them.
class PlayerExterminating
{
public:
    /// Kills were counted, an assignment is done, or a purchase has been applied.
    static inline Event<> OnStateChanged;
    /// The server already fights for him against the assigned monster.
    static inline Event<const JobTask &> OnStartCombat;

    PlayerExterminating();

    int ExterminatingPoints() const { return points; }
    /// Null with none.
    const ActiveExterminatingAssignment *CurrentAssignment() const
    {
        return assignment ? &*assignment : nullptr;
    }
    bool TaskIsCurrentAssignment(std::string_view taskName) const;
    /// Of those that are bought only once.
    bool ItemIsPurchased(ExterminatingShopUnlockType unlockType) const
    {
        return unlocked.contains(unlockType);
    }
    /// False when something stands in the way, which the player is told if wanted.
    bool CanPurchaseShopUnlock(ExterminatingShopUnlockType unlockType, bool notifyOnFailure) const;

    // What the server says
    void SetExterminatingPoints(int points) { this->points = points; }
    void SetCurrentAssignment(std::optional<ActiveExterminatingAssignment> assignment, bool startCombat);
    void SetUnlockedPurchases(const std::vector<ExterminatingShopUnlockType> &unlocks);
    void CompleteAssignment(const CompleteExterminatingAssignmentMessage &message);
    void ProcessPurchase(ExterminatingShopUnlockType unlockType);

    /// Those of his own fights count by themselves. Nothing for a monster that is not assigned. In a group
    /// each fighter counts every kill.
    void AddKills(const JobTask &task, int kills, int teamSize);

private:
    void StartCombatAgainstCurrentAssignment() const;

    int points = 0;
    std::optional<ActiveExterminatingAssignment> assignment;
    std::set<ExterminatingShopUnlockType> unlocked;
    Subscription kills;
};
