/*
 * Keeps a clan's shared gold and items in two places: gold as a 64-bit number, everything else as
 * amounts by item id. Setup replaces the content with message data, and the functions that take an
 * `Item` choose the place by comparing its id with `GOLD_ITEM_ID`. Sorting rebuilds the map,
 * because the order of its entries is the order of the items.
 */
#include "data/clan/GuildVault.h"

#include "base/Log.h"
#include "base/MapValues.h"
#include "base/NumericExtensions.h"
#include "data/inventory/InventoryLimits.h"
#include "data/items/ItemDatabase.h"

using ItemDatabase::GOLD_ITEM_ID;

void GuildVault::Setup(OrderedMap<int, int> items, double gold)
{
    SetupItems(std::move(items));
    SetupGold(gold);
}

void GuildVault::SetupGold(double gold)
{
    Gold = InventoryLimits::ToWholeGold(gold);
}

void GuildVault::SetupItems(OrderedMap<int, int> items)
{
    Items = std::move(items);
    // Gold is counted in `Gold` alone. An entry here would be a second balance that
    // `HasEnoughOfItem` ignores.
    Items.Remove(GOLD_ITEM_ID);
    // Unknown items are only logged and stay in the vault, so `Sort` has to handle them too.
    for (const auto &[itemId, amount] : Items)
        if (!ItemDatabase::FindItem(itemId))
            Log::Error("The clan's vault holds an unknown item: " + std::to_string(itemId));
}

bool GuildVault::HasEnoughOfItem(const Item &item, std::int64_t amount) const
{
    if (item.ItemId == GOLD_ITEM_ID)
        return Gold >= amount;
    const auto *stored = Items.Find(item.ItemId);
    return stored && *stored >= amount;
}

void GuildVault::RemoveItem(const Item &item, std::int64_t amount)
{
    // A negative amount would pass the check for a sufficient stock and then increase it.
    if (amount < 0 || !HasEnoughOfItem(item, amount))
        return;
    // The check above guarantees that the entry exists and that the amount fits into an `int`. An
    // entry that reaches 0 is removed, so the map does not keep item types that have run out.
    if (item.ItemId == GOLD_ITEM_ID)
        Gold -= amount;
    else if ((Items.At(item.ItemId) -= int(amount)) == 0)
        Items.Remove(item.ItemId);
}

void GuildVault::AddItem(const Item &item, std::int64_t amount)
{
    if (item.ItemId == GOLD_ITEM_ID) {
        Gold += amount;
        return;
    }
    auto &stored = FindOrAdd(Items, item.ItemId);
    // The sum is formed as a `double`, because an `int` addition could overflow before the
    // conversion.
    stored = NumericExtensions::ToInt(double(amount) + stored);
}

void GuildVault::Sort(const std::vector<ItemCategory> &orderedCategories)
{
    std::vector<const Item *> known;
    OrderedMap<int, int> unknown;
    for (const auto &[itemId, amount] : Items)
        if (const auto *item = ItemDatabase::FindItem(itemId))
            known.push_back(item);
        else
            unknown.Add(itemId, amount);

    OrderedMap<int, int> sorted;
    // The sorted order consists of indexes into `known`. `Items` is still needed here for the
    // amounts and is replaced only at the end, so an exception leaves it unchanged.
    for (const auto index :
         ItemDatabase::GetSortedOrder(known, ItemDatabase::PrioritiesOf(orderedCategories)))
        sorted.Add(known[index]->ItemId, Items.At(known[index]->ItemId));
    for (const auto &[itemId, amount] : unknown)
        sorted.Add(itemId, amount);
    Items = std::move(sorted);
}
