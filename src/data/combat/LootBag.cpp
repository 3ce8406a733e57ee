#include "data/combat/LootBag.h"

#include <algorithm>

#include "data/inventory/InventoryLimits.h"

using ItemDatabase::GOLD_ITEM_ID;

std::int64_t LootBag::AmountOf(int itemId) const
{
    const auto stack = std::ranges::find(stacks, itemId, &ItemChange::ItemId);
    return stack == stacks.end() ? 0 : stack->Amount;
}

void LootBag::Add(int itemId, std::int64_t amount)
{
    if (const auto stack = std::ranges::find(stacks, itemId, &ItemChange::ItemId); stack != stacks.end())
        stack->Amount += amount;
    else
        stacks.push_back({itemId, amount});
}

std::int64_t LootBag::Take(int itemId)
{
    const auto amount = AmountOf(itemId);
    std::erase_if(stacks, [&](const ItemChange &stack) { return stack.ItemId == itemId; });
    return amount;
}

std::vector<ItemChange> LootBag::TakeWhatFits(const ItemSlots &inventory, const PlayerFacts &player)
{
    auto fitting = FindWhatFits(inventory, player);
    for (const auto &stack : fitting)
        Take(stack.ItemId);
    return fitting;
}

bool LootBag::Fits(const ItemSlots &inventory, const PlayerFacts &player) const
{
    return FindWhatFits(inventory, player).size() == stacks.size();
}

bool LootBag::IsSkipped(const PlayerFacts &player)
{
    return player.GetOwnedTiers(UpgradeType::upgrade_automatic_looting) > 0 &&
           player.GetSettingValue(PlayerToggleableSetting::AutoLoot);
}

std::vector<ItemChange> LootBag::FindWhatFits(ItemSlots inventory, const PlayerFacts &player) const
{
    const int unlocked = InventoryLimits::UnlockedSlots(player);
    std::vector<ItemChange> fitting;
    for (const auto &stack : stacks) {
        if (stack.ItemId == GOLD_ITEM_ID) {
            if (InventoryLimits::HasRoomForGold(player.GetItemAmount(GOLD_ITEM_ID), stack.Amount))
                fitting.push_back(stack);
        } else if (inventory.HasRoomFor(stack.ItemId, stack.Amount, unlocked)) {
            inventory.Add(stack.ItemId, int(stack.Amount));
            fitting.push_back(stack);
        }
    }
    return fitting;
}
