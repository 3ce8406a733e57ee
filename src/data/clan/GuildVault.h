#pragma once

#include <cstdint>
#include <vector>

#include "base/OrderedMap.h"
#include "data/Enums.h"

struct Item;

/// Gold and items that the members of a clan share. `Guild` limits the number of item types.
struct GuildVault {
    std::int64_t Gold = 0;
    /// Amounts by item id, without gold. The login data does not contain them, so on a client an empty map
    /// can also mean that the vault has not been requested yet.
    OrderedMap<int, int> Items;

    // Sets the content from a message, where gold is a `double`. Fractions are dropped.
    void Setup(OrderedMap<int, int> items, double gold);
    void SetupGold(double gold);
    void SetupItems(OrderedMap<int, int> items);
    void Clear() { *this = {}; }

    /// The functions below also accept the gold item.
    bool HasEnoughOfItem(const Item &item, std::int64_t amount) const;
    /// Removes nothing if the vault holds less than the amount.
    void RemoveItem(const Item &item, std::int64_t amount);
    void AddItem(const Item &item, std::int64_t amount);
    /// Throws and changes nothing if the category of an item is not listed. Items that the game data does not
    /// contain are moved to the end.
    void Sort(const std::vector<ItemCategory> &orderedCategories);
};
