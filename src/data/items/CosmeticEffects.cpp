/*
 * Looks up an item's variant for a weapon effect scroll, so an item with another effect can change
 * it directly.
 */
#include "data/items/CosmeticEffects.h"

#include "data/items/ItemDatabase.h"

const Item *CosmeticEffects::GetResult(const Item &target, const Item &scroll)
{
    if (scroll.ActivatableType != ItemActivatableType::WeaponEffect ||
        target.CosmeticScrollEffect == scroll.CosmeticScrollEffect)
        return nullptr;
    return ItemDatabase::TryGetItemIdOfCosmeticVariant(target.ItemId, scroll.CosmeticScrollEffect);
}
