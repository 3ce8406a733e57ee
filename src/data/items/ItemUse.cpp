#include "data/items/ItemUse.h"

#include <algorithm>

#include "data/inventory/InventoryLimits.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"

using ItemDatabase::GOLD_ITEM_ID;

ItemUse::SaleError ItemUse::CheckSale(const Item &item, int amount, const PlayerFacts &player)
{
    if (item.ItemId == GOLD_ITEM_ID || item.CanNotBeSoldToGameShop)
        return SaleError::NotForSale;
    const auto gold = std::max(GetPrice(item, amount, player), std::int64_t(item.BaseValue) * amount);
    if (gold > MaxGoldForSale)
        return SaleError::ValueTooHigh;
    const bool fits = gold <= 0 || InventoryLimits::HasRoomForGold(player.GetItemAmount(GOLD_ITEM_ID), gold);
    return fits ? SaleError::None : SaleError::TooMuchGold;
}

std::int64_t ItemUse::GetPrice(const Item &item, int amount, const PlayerFacts &player)
{
    return std::int64_t(ItemDatabase::GetItemSellValue(item, player)) * amount;
}

ItemExchange ItemUse::Sell(const Item &item, int amount, const PlayerFacts &player)
{
    return {{item.ItemId, -amount}, {GOLD_ITEM_ID, GetPrice(item, amount, player)}};
}

bool ItemUse::FitsIntoClanVault(const Item &item)
{
    return item.ItemId == GOLD_ITEM_ID || !item.CanNotBeTraded || item.TradeableWithClan;
}

bool ItemUse::MayBeGivenAway(const Item &item, DateTime accountCreated)
{
    const std::chrono::hours required(
        SettingsDatabase::SharedSettings().AccountAgeHoursRequiredToSellRMItems);
    return !item.CanNotBeSoldToGameShop || GameTime::Now() - accountCreated >= required;
}

ItemExchange ItemUse::OpenChests(const Item &chest, const std::vector<ItemStack> &loot)
{
    ItemExchange exchange;
    for (const auto &[itemId, amount] : loot) {
        exchange.push_back({chest.ItemId, -1});
        exchange.push_back({itemId, amount});
    }
    return exchange;
}

int ItemUse::CountPageSets(const ItemSlots &inventory)
{
    int sets = std::numeric_limits<int>::max();
    for (const int page : BossPages)
        sets = std::min(sets, inventory.AmountOf(page));
    return sets;
}

bool ItemUse::HasRoomForScrolls(const ItemSlots &inventory, int scrolls, const PlayerFacts &player)
{
    if (inventory.HasRoomFor(BossScroll, scrolls, InventoryLimits::UnlockedSlots(player)))
        return true;
    // Without a free slot, a new stack of scrolls only fits if making them uses up the last page of a kind.
    return !inventory.Contains(BossScroll) &&
           std::ranges::any_of(BossPages, [&](int page) { return inventory.AmountOf(page) == 1; });
}

ItemExchange ItemUse::CombinePages(int scrolls)
{
    ItemExchange exchange;
    for (const int page : BossPages)
        exchange.push_back({page, -scrolls});
    exchange.push_back({BossScroll, scrolls});
    return exchange;
}

const Item *ItemUse::FindCosmeticResult(const Item &item, const Item &scroll)
{
    if (scroll.ActivatableType != ItemActivatableType::WeaponEffect ||
        item.CosmeticScrollEffect == scroll.CosmeticScrollEffect)
        return nullptr;
    return ItemDatabase::TryGetItemIdOfCosmeticVariant(item.ItemId, scroll.CosmeticScrollEffect);
}

ItemExchange ItemUse::ApplyCosmeticEffect(const Item &item, const Item &scroll)
{
    const auto *result = FindCosmeticResult(item, scroll);
    if (!result)
        throw std::invalid_argument(scroll.Name + " does nothing for " + item.Name);
    return {{item.ItemId, -1}, {scroll.ItemId, -1}, {result->ItemId, 1}};
}

ItemExchange ItemUse::ClearCosmeticEffect(const Item &variant)
{
    return {{variant.ItemId, -1}, {variant.OriginalItemId, 1}};
}

const JobTask *ItemUse::FindTaskOfGemstone(const Item &gemstone)
{
    return TaskDatabase::FindTaskIf(TaskType::Crafting, [&](const JobTask &task) {
        return std::ranges::find(task.Costs, gemstone.ItemId, &ItemIdWithCost::Item) != task.Costs.end();
    });
}

ExperienceGain ItemUse::BreakGemstones(const Item &gemstone, int amount, const PlayerFacts &player)
{
    const auto *task = FindTaskOfGemstone(gemstone);
    if (!task)
        throw std::invalid_argument("Nothing is made of " + gemstone.Name);
    return {task->Skill, task->ApplyModifiersToExperience(true, player) * float(amount)};
}
