#include "data/skilling/Refinement.h"

#include <algorithm>

#include "data/items/ItemDatabase.h"

bool Refinement::CanBePaid(const PlayerFacts &player) const
{
    return std::ranges::all_of(
        Items, [&](const ItemChange &item) { return player.GetItemAmount(item.ItemId) >= -item.Amount; });
}

std::optional<Refinement> Refinement::Of(const JobTask &task, const Item &weapon)
{
    const auto *refined = GetRefinedItem(weapon);
    if (task.Costs.empty() || task.WeaponType <= WeaponType::Normal ||
        weapon.WeaponType != GetGradeBelow(task.WeaponType) || !refined)
        return std::nullopt;
    const auto &[gemstone, amount] = task.Costs[0];
    return Refinement{{{gemstone, -amount}, {weapon.ItemId, -1}, {refined->ItemId, task.ItemAmount}}};
}

const Item *Refinement::GetRefinedItem(const Item &weapon)
{
    const int counterpartId = weapon.GetNonEnchantedItem().ItemCounterpartId;
    const auto *counterpart = counterpartId > 0 ? ItemDatabase::FindItem(counterpartId) : nullptr;
    if (!counterpart || !weapon.IsCosmeticVariant())
        return counterpart;
    const auto *variant =
        ItemDatabase::TryGetItemIdOfCosmeticVariant(counterpartId, weapon.CosmeticScrollEffect);
    return variant ? variant : counterpart;
}
