#include "data/items/ItemEntry.h"

#include <deque>

const Item *ItemEntry::MakeVariant() const
{
    // Slots and popups can still point to items of earlier loads, so variants are never deleted.
    static std::deque<Item> variantsOfAllLoads;

    auto &variant = variantsOfAllLoads.emplace_back(*original);
    variant.ItemId = variantId;
    variant.OriginalItemId = original->ItemId;
    variant.CosmeticScrollEffect = original->EffectItemIds->At(variantId);
    variant.CanNotBeTraded = true;
    variant.Name += GetEffectSuffix(variant.CosmeticScrollEffect);
    return &variant;
}
