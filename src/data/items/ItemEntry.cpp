#include "data/items/ItemEntry.h"

#include <deque>

const Item *ItemEntry::MakeVariant() const
{
    // Slots and popups keep records of earlier loads, so the variants of all loads stay.
    static std::deque<Item> variantsOfAllLoads;

    auto &variant = variantsOfAllLoads.emplace_back(*original);
    variant.ItemId = variantId;
    variant.OriginalItemId = original->ItemId;
    variant.CosmeticScrollEffect = original->EffectItemIds->At(variantId);
    variant.CanNotBeTraded = true;
    variant.Name += GetEffectSuffix(variant.CosmeticScrollEffect);
    return &variant;
}
