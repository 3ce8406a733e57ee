/*
 * Creates the cost rows once in the constructor and refills them in each `UpdateText`.
 * `GetItemAmount` supplies the owned amount for a row by adding equipped pieces, which it counts
 * through `CountEquipped`, to those in the inventory.
 */
#include "screens/skilling/UITaskWithCosts.h"

#include "data/items/ItemDatabase.h"
#include "state/player/PlayerData.h"
#include "ui/look/GraphicalAssets.h"

namespace
{
// The item itself adds at most 1, since the condition is a `bool`. Cosmetic variants are looked up
// by their own ids, and an item without `EffectItemIds` has none to check.
int CountEquipped(const Item &item, bool withItem, bool withCosmetics)
{
    const auto &player = PlayerFacts::Local();
    int count = withItem && player.ItemIsEquipped(item.ItemId, false);
    if (withCosmetics && item.EffectItemIds)
        for (const auto &[variantId, effect] : *item.EffectItemIds)
            count += player.ItemIsEquipped(variantId, false);
    return count;
}
} // namespace

UITaskWithCosts::UITaskWithCosts(ViewModel *parent, ::TaskType type, const JobTask &task)
    : UITask(parent, type, task)
{
    // `costRows` keeps pointers to the added rows, so these must stay in place as long as the tile
    // uses them. Costs of zero get no row.
    for (const auto &cost : task.Costs)
        if (cost.Amount > 0)
            costRows.emplace_back(cost, &costs.Add());
}

std::int64_t UITaskWithCosts::GetItemAmount(int itemId, bool includeEnchantments, bool includeCosmetics,
                                            bool includeEquippedItems)
{
    const auto &item = ItemDatabase::GetItem(itemId);
    std::int64_t amount =
        PlayerData::Instance().Inventory.GetItemAmount(item, includeEnchantments, includeCosmetics);
    // With 3 pieces in the inventory and one equipped, the result is 4 if equipped items are
    // included.
    amount += CountEquipped(item, includeEquippedItems, includeCosmetics);
    if (item.EnchantedVersionItemId > 0)
        amount += CountEquipped(ItemDatabase::GetItem(item.EnchantedVersionItemId), includeEquippedItems,
                                includeCosmetics);
    return amount;
}

void UITaskWithCosts::UpdateText()
{
    UITask::UpdateText();
    const int pieces = Task.GetYield();
    amount.SetText(pieces >= 2 ? "x" + std::to_string(pieces) : "");
    affordability.SetColor(Task.CanAfford(1) ? GraphicalAssets::PositiveColour
                                             : GraphicalAssets::NegativeColour);
    for (const auto &[cost, row] : costRows)
        UpdateTextInstance(cost, *row);
}

// Shows the reduced cost of a single completion. Equipped pieces are requested only for symbol
// tasks.
void UITaskWithCosts::UpdateTextInstance(const ItemIdWithCost &cost, CostRow &row) const
{
    row.ShowWithOwned(ItemDatabase::GetItem(cost.Item), Task.GetReducedAmount(cost, 1),
                      GetItemAmount(cost.Item, true, true, Task.IsSymbolTask));
}
