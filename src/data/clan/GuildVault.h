#pragma once

#include <cstdint>
#include <vector>

#include "base/OrderedMap.h"
#include "data/Enums.h"

struct Item;

/// The gold and the items that a clan's members own together. How many kinds it takes is a question to the
/// `Guild`.
struct GuildVault {
    std::int64_t Gold = 0;
    /// Amounts by item id, never gold. The login data brings none, so on a client an empty map may only mean
    /// that nobody has asked yet.
    OrderedMap<int, int> Items;

    // With gold as it travels
    void Setup(OrderedMap<int, int> items, double gold);
    void SetupGold(double gold);
    void SetupItems(OrderedMap<int, int> items);
    void Clear() { *this = {}; }

    /// Gold is an item like any other to these two.
    bool HasEnoughOfItem(const Item &item, std::int64_t amount) const;
    /// More than there is takes nothing.
    void RemoveItem(const Item &item, std::int64_t amount);
    void AddItem(const Item &item, std::int64_t amount);
    /// Throws, and changes nothing, when the category of an item is not listed. Unknown items come last.
    void Sort(const std::vector<ItemCategory> &orderedCategories);
};
