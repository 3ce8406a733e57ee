#pragma once

#include <vector>

#include "data/raids/CitadelFortress.h"
#include "data/skilling/TaskCompletion.h"

/// What the party of a raid has gathered and made together. There is no limit: an item that did not fit on
/// one side only would part client and server.
class RaidVault
{
public:
    RaidVault() = default;
    /// With what such a party finds there when it comes.
    RaidVault(RaidType type, size_t members);

    /// In the order in which they came.
    const std::vector<ItemChange> &Items() const { return items; }
    std::int64_t AmountOf(int itemId) const;
    bool HasItem(int itemId, std::int64_t amount) const { return AmountOf(itemId) >= amount; }

    /// An item that the game data lacks is only logged.
    void AddItem(int itemId, std::int64_t amount);
    /// What is not there stays away.
    void RemoveItem(int itemId, std::int64_t amount);

    /// What somebody has made or found. The citadel's fortress uses up what it can: the answer is then what
    /// that adds to his contribution.
    std::optional<int> TakeIn(int itemId, std::int64_t amount, std::optional<CitadelFortress> &fortress,
                              size_t members);
    /// What a finished cycle has used up, and that much of each at least.
    void Pay(const std::vector<ItemIdWithCost> &costs, int leastOfEach = 0);
    /// Somebody puts an item on. It leaves before the one that it replaces returns: both sides then list them
    /// alike.
    void Exchange(const Item &item, const Item *replaced);

private:
    std::vector<ItemChange> items;
};
