#pragma once

#include "data/inventory/ItemSlots.h"
#include "data/skilling/TaskCompletion.h"

/// What a player has won in a fight and not yet taken. Client and server both keep it in this, so that the
/// stacks reach the same slots.
class LootBag
{
public:
    /// In the order in which the items first dropped.
    const std::vector<ItemChange> &Stacks() const { return stacks; }
    bool IsEmpty() const { return stacks.empty(); }
    /// 0 for an item that is not here.
    std::int64_t AmountOf(int itemId) const;

    void Add(int itemId, std::int64_t amount);
    /// Takes the item's stack out; its amount, or 0.
    std::int64_t Take(int itemId);
    void Clear() { stacks.clear(); }

    /// Whether drops go straight into the inventory, as far as it has room for the whole drop: for those who
    /// own and want that, and from a group's boss for everybody.
    static bool IsSkipped(const PlayerFacts &player = PlayerFacts::Local());
    static bool IsSkipped(const JobTask &monster, bool inGroup,
                          const PlayerFacts &player = PlayerFacts::Local());

    bool operator==(const LootBag &) const = default;

private:
    std::vector<ItemChange> stacks;
};
