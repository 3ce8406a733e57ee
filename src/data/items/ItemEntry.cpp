#include "data/items/ItemEntry.h"

#include <deque>

const Item *ItemEntry::MakeVariant() const
{
    // Variants are never deleted, because slots and popups can still point to items from before a reload of
    // the game data.
    static std::deque<Item> variantsOfAllLoads;

    auto &variant = variantsOfAllLoads.emplace_back(*original);
    variant.ItemId = variantId;
    variant.OriginalItemId = original->ItemId;
    variant.CosmeticScrollEffect = original->EffectItemIds->At(variantId);
    variant.CanNotBeTraded = true;
    variant.Name += GetEffectSuffix(variant.CosmeticScrollEffect);
    return &variant;
}
