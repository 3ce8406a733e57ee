/*
 * Answers questions about equipment and item stacks for any kind of player. The answers combine
 * the virtual getters, mainly `GetEquippedItemIds` and `GetItemAmount`, with the item data from
 * `ItemDatabase`, so an implementation that overrides those getters gets these rules without
 * further code. The two `HasEnough` functions call each other to walk through enchanted versions
 * and cosmetic variants.
 */
#include "data/PlayerFacts.h"

#include <algorithm>

#include "base/Utf8.h"
#include "data/items/ItemDatabase.h"

const OrderedMap<int, std::vector<Skill>> &PlayerFacts::GetEnchantments() const
{
    // Static, because the function returns a reference that must stay valid after the call.
    static const OrderedMap<int, std::vector<Skill>> none;
    return none;
}

const Item *PlayerFacts::GetItemInEquipmentSlot(EquipmentSlot slot) const
{
    for (const int itemId : GetEquippedItemIds())
        if (const auto &item = ItemDatabase::GetItem(itemId); item.EquipmentSlot == slot)
            return &item;
    return nullptr;
}

AttackStyle PlayerFacts::GetAttackStyle() const
{
    const auto *weapon = GetItemInEquipmentSlot(EquipmentSlot::RightHand);
    return weapon ? weapon->Style : AttackStyle::None;
}

bool PlayerFacts::ItemIsEquipped(int itemId, bool includeCosmetics) const
{
    return std::ranges::any_of(GetEquippedItemIds(), [&](int id) {
        // Compares the plain id first; the database lookup is needed only for the cosmetic case.
        return id == itemId ||
               (includeCosmetics && ItemDatabase::GetItem(id).GetNonEnchantedItem().ItemId == itemId);
    });
}

bool PlayerFacts::EquippedItemsContainString(std::string_view text) const
{
    // Lowercased once, outside the loop over the items. An empty text matches every name, so the
    // result is then true as soon as anything is equipped.
    const auto wanted = Utf8::Lowercase(text);
    return std::ranges::any_of(GetEquippedItemIds(), [&](int id) {
        return Utf8::Lowercase(ItemDatabase::GetItem(id).Name).find(wanted) != std::string::npos;
    });
}

bool PlayerFacts::HasEnoughOfItem(const Item &item, std::int64_t amount, bool acceptEnchantedVariant,
                                  bool acceptCosmeticVariant) const
{
    // Each step moves on to the enchanted version, so the recursion ends at an item whose
    // `EnchantedVersionItemId` is not positive.
    if (acceptEnchantedVariant && item.EnchantedVersionItemId > 0) {
        const auto &enchanted = ItemDatabase::GetItem(item.EnchantedVersionItemId);
        if (acceptCosmeticVariant && (HasEnoughOfItemOrItsCosmeticVariant(enchanted, amount, true) ||
                                      HasEnoughOfItemOrItsCosmeticVariant(item, amount, false)))
            return true;
        if (HasEnoughOfItem(enchanted, amount, true, true))
            return true;
    }
    // Stacks are not added up: 3 plain and 2 enchanted items do not satisfy an amount of 5.
    return GetItemAmount(item.ItemId) >= amount;
}

bool PlayerFacts::HasEnoughOfItemOrItsCosmeticVariant(const Item &item, std::int64_t amount,
                                                      bool acceptEnchantedVariant) const
{
    if (item.EffectItemIds)
        for (const auto &[variantId, effect] : *item.EffectItemIds)
            if (HasEnoughOfItem(ItemDatabase::GetItem(variantId), amount, acceptEnchantedVariant, true))
                return true;
    return GetItemAmount(item.ItemId) >= amount;
}
