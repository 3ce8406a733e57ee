#pragma once

#include <cstdint>
#include <vector>

#include "base/OrderedMap.h"
#include "data/Enums.h"

struct Item;

/// Gold and items that the members of a clan share. `Guild` limits the number of item types.
struct GuildVault {
    std::int64_t Gold = 0;
    /// Amounts by item id, without gold. On a client, the map is empty until the vault has been requested,
    /// because the login data does not contain the items.
    OrderedMap<int, int> Items;

    // Sets the content from a message, where gold is a `double`. Fractions are dropped.
    void Setup(OrderedMap<int, int> items, double gold);
    void SetupGold(double gold);
    void SetupItems(OrderedMap<int, int> items);
    void Clear() { *this = {}; }

    /// The following functions also accept the gold item.
    bool HasEnoughOfItem(const Item &item, std::int64_t amount) const;
    /// Removes nothing if the vault holds less than the amount.
    void RemoveItem(const Item &item, std::int64_t amount);
    void AddItem(const Item &item, std::int64_t amount);
    /// Sorts the items by category, in the given order. Items that the game data does not contain come last.
    /// Throws and changes nothing if the category of an item is missing in the list.
    void Sort(const std::vector<ItemCategory> &orderedCategories);
};
