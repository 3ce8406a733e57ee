#include "data/skilling/SymbolJewellery.h"

#include <algorithm>

#include "data/items/ItemDatabase.h"
#include "data/items/ItemEnchantments.h"

namespace
{
const Item *GetCost(const JobTask &task, size_t index)
{
    return task.IsSymbolTask && task.Costs.size() >= 2 ? ItemDatabase::FindItem(task.Costs[index].Item)
                                                       : nullptr;
}

const Item *FindEnchantedVersion(const Item &item)
{
    return item.EnchantedVersionItemId > 0 ? ItemDatabase::FindItem(item.EnchantedVersionItemId) : nullptr;
}

bool IsAvailable(const Item &piece, const PlayerFacts &player)
{
    return player.ItemIsEquipped(piece.ItemId, false) ||
           (player.GetItemAmount(piece.ItemId) > 0 && !player.ItemIsEquipped(piece.ItemId, true));
}
} // namespace

const Item *SymbolJewellery::GetJewellery(const JobTask &task)
{
    return GetCost(task, 0);
}

const Item *SymbolJewellery::GetSymbol(const JobTask &task)
{
    return GetCost(task, 1);
}

std::vector<const Item *> SymbolJewellery::GetUsableJewellery(const JobTask &task, const PlayerFacts &player)
{
    std::vector<const Item *> candidates;
    const auto add = [&](const Item &piece) {
        if (IsAvailable(piece, player))
            candidates.push_back(&piece);
    };
    const auto *jewellery = GetJewellery(task);
    for (const auto *base : {jewellery, jewellery ? FindEnchantedVersion(*jewellery) : nullptr}) {
        if (!base)
            continue;
        add(*base);
        if (base->EffectItemIds)
            for (const auto &[variantId, effect] : *base->EffectItemIds)
                add(ItemDatabase::GetItem(variantId));
    }
    return candidates;
}

bool SymbolJewellery::CanBeUsed(const JobTask &task, const Item &piece, const PlayerFacts &player)
{
    return std::ranges::any_of(GetUsableJewellery(task, player),
                               [&](const Item *candidate) { return candidate->ItemId == piece.ItemId; });
}

const Item *SymbolJewellery::GetResult(const JobTask &task, const Item &piece, const PlayerFacts &player)
{
    const auto *product = task.GetProduct();
    const auto *result = product && piece.IsEnchanted(player) ? FindEnchantedVersion(*product) : product;
    if (!result || !piece.IsCosmeticVariant())
        return result;
    const auto *variant =
        ItemDatabase::TryGetItemIdOfCosmeticVariant(result->ItemId, piece.CosmeticScrollEffect);
    return variant ? variant : result;
}

bool SymbolJewellery::WouldBeOwnedTwice(const JobTask &task, const Item &piece, const PlayerFacts &player)
{
    const auto *product = task.GetProduct();
    return product && piece.IsEnchanted(player) &&
           ItemEnchantments::EnchantedVersionIsAlreadyOwned(*product, player);
}
