#pragma once

#include <vector>

#include "data/raids/CitadelFortress.h"
#include "data/skilling/TaskCompletion.h"

/// The items that a raid party has gathered and made together. The vault has no size limit, because client
/// and server would get out of sync if an item fitted only on one of them.
class RaidVault
{
public:
    RaidVault() = default;
    /// Contains the items with which a party of that size starts.
    RaidVault(RaidType type, size_t members);

    /// In the order in which they were first added.
    const std::vector<ItemChange> &Items() const { return items; }
    std::int64_t AmountOf(int itemId) const;
    bool HasItem(int itemId, std::int64_t amount) const { return AmountOf(itemId) >= amount; }

    /// An item that the game data does not contain is only logged.
    void AddItem(int itemId, std::int64_t amount);
    /// Removes at most the available amount.
    void RemoveItem(int itemId, std::int64_t amount);

    /// Adds an item that a member has made or found. The citadel's fortress uses up some items instead. In
    /// that case, returns the points that the member contributes.
    std::optional<int> AddProduct(int itemId, std::int64_t amount, std::optional<CitadelFortress> &fortress,
                                  size_t members);
    /// Removes the costs of a finished cycle, but at least `minimumOfEach` of each item.
    void Pay(const std::vector<ItemIdWithCost> &costs, int minimumOfEach = 0);
    /// Applies that a member has equipped an item from the vault. Removes the item before it adds the
    /// replaced one, so that client and server list them in the same order.
    void Exchange(const Item &item, const Item *replaced);

private:
    std::vector<ItemChange> items;
};
