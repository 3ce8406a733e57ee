#pragma once

#include "data/inventory/ItemSlots.h"
#include "data/skilling/TaskCompletion.h"

/// The loot of a fight that the player has not collected yet. Client and server both use this class, so that
/// collected stacks get the same inventory slots on both.
class LootBag
{
public:
    /// The loot in the order in which the items were first dropped.
    const std::vector<ItemChange> &Stacks() const { return stacks; }
    bool IsEmpty() const { return stacks.empty(); }
    /// Returns 0 if the bag does not contain the item.
    std::int64_t AmountOf(int itemId) const;

    void Add(int itemId, std::int64_t amount);
    /// Removes the item's stack and returns its amount, or 0 if the bag does not contain the item.
    std::int64_t Take(int itemId);
    void Clear() { stacks.clear(); }

    /// True if the player's auto-loot puts loot directly into the inventory when it fits.
    static bool IsSkipped(const PlayerFacts &player = PlayerFacts::Local());
    /// True for players with auto-loot, and for every group that fights a boss.
    static bool IsSkipped(const JobTask &monster, bool inGroup,
                          const PlayerFacts &player = PlayerFacts::Local());

    bool operator==(const LootBag &) const = default;

private:
    std::vector<ItemChange> stacks;
};
