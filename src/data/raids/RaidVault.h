#pragma once

#include <vector>

#include "data/raids/CitadelFortress.h"
#include "data/skilling/TaskCompletion.h"

/// The items that a raid party has gathered and made together. The vault has no size limit. Client and server
/// each keep a copy.
class RaidVault
{
public:
    RaidVault() = default;
    /// Creates the vault with the items that a party of this size has at the start.
    RaidVault(RaidType type, size_t members);

    /// The items in the order in which they were first added.
    const std::vector<ItemChange> &Items() const { return items; }
    std::int64_t AmountOf(int itemId) const;
    bool HasItem(int itemId, std::int64_t amount) const { return AmountOf(itemId) >= amount; }

    /// Logs an error and adds nothing if the game data does not contain the item.
    void AddItem(int itemId, std::int64_t amount);
    /// Removes at most the available amount.
    void RemoveItem(int itemId, std::int64_t amount);

    /// Adds an item that a member has made or found. If the citadel's fortress uses up the item instead,
    /// returns the points that the member contributes.
    std::optional<int> AddProduct(int itemId, std::int64_t amount, std::optional<CitadelFortress> &fortress,
                                  size_t members);
    /// Removes the items that a completed task costs. If the task costs less than `minimumOfEach` of an item,
    /// removes `minimumOfEach` instead.
    void RemoveCosts(const std::vector<ItemIdWithCost> &costs, int minimumOfEach = 0);
    /// Moves an item from the vault to a member's equipment, and the replaced item into the vault. Removes
    /// before it adds, so that client and server list the items in the same order.
    void SwapEquipment(const Item &item, const Item *replaced);

private:
    std::vector<ItemChange> items;
};
