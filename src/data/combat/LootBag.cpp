#include "data/combat/LootBag.h"

#include <algorithm>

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

bool LootBag::IsSkipped(const PlayerFacts &player)
{
    return player.GetOwnedTierCount(UpgradeType::upgrade_automatic_looting) > 0 &&
           player.GetSettingValue(PlayerToggleableSetting::AutoLoot);
}

bool LootBag::IsSkipped(const JobTask &monster, bool inGroup, const PlayerFacts &player)
{
    return (monster.IsBoss && inGroup) || IsSkipped(player);
}
