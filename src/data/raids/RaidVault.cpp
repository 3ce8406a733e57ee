/*
 * Keeps the party's items as a list with one entry per item id and a positive amount. Additions go
 * through AddItem and removals through RemoveItem, which together uphold this rule. Products are
 * first offered to the fortress and reach the list only if it does not take them.
 */
#include "data/raids/RaidVault.h"

#include <algorithm>

#include "base/Log.h"
#include "data/items/ItemDatabase.h"
#include "data/settings/SettingsDatabase.h"

namespace
{
constexpr int Coal = 31, InitialCoal = 100'000;
}

/// Fills the vault with the party's first items. In the citadel raid, the vault is empty at the start.
RaidVault::RaidVault(RaidType type, size_t members)
{
    if (type != RaidType::ReckoningOfTheGods)
        return;
    // Half the party, rounded up, and at least one: five members get 3 of each starter item.
    const auto amountOfEach = std::max<size_t>(1, (members + 1) / 2);
    for (const int itemId : SettingsDatabase::SharedSettings().RaidsStarterItems)
        AddItem(itemId, std::int64_t(amountOfEach));
    AddItem(Coal, InitialCoal);
}

std::int64_t RaidVault::AmountOf(int itemId) const
{
    const auto found = std::ranges::find(items, itemId, &ItemChange::ItemId);
    return found == items.end() ? 0 : found->Amount;
}

void RaidVault::AddItem(int itemId, std::int64_t amount)
{
    if (!ItemDatabase::FindItem(itemId))
        return Log::Error("The raid's vault cannot take the unknown item " + std::to_string(itemId));
    if (amount <= 0)
        return;
    // A known item grows in place and keeps its position; a new one goes to the end.
    if (const auto found = std::ranges::find(items, itemId, &ItemChange::ItemId); found != items.end())
        found->Amount += amount;
    else
        items.push_back({itemId, amount});
}

void RaidVault::RemoveItem(int itemId, std::int64_t amount)
{
    const auto found = std::ranges::find(items, itemId, &ItemChange::ItemId);
    if (found == items.end() || amount <= 0)
        return;
    found->Amount -= amount;
    // An entry that reaches zero is erased, so an item that returns later is listed at the end.
    if (found->Amount <= 0)
        items.erase(found);
}

std::optional<int> RaidVault::AddProduct(int itemId, std::int64_t amount,
                                         std::optional<CitadelFortress> &fortress, size_t members)
{
    const auto *item = ItemDatabase::FindItem(itemId);
    // An unknown item yields no points and falls through to AddItem, which logs the error.
    const auto points = item && fortress ? fortress->TryToConsumeItem(*item, members) : std::nullopt;
    if (!points)
        AddItem(itemId, amount);
    return points;
}

void RaidVault::RemoveCosts(const std::vector<ItemIdWithCost> &costs, int minimumOfEach)
{
    for (const auto &cost : costs)
        RemoveItem(cost.Item, std::max(minimumOfEach, cost.Amount));
}

void RaidVault::SwapEquipment(const Item &item, const Item *replaced)
{
    RemoveItem(item.ItemId, 1);
    if (replaced)
        AddItem(replaced->ItemId, 1);
}
