#include "state/inventory/PlayerInventory.h"

namespace
{
/// The enchanted variant of the item. `nullptr` if the item is not equipment or cannot be enchanted.
const Item *EnchantedVersionOf(int itemId)
{
    const auto &item = ItemDatabase::GetItem(itemId);
    if (item.EquipmentSlot == EquipmentSlot::None || item.EnchantedVersionItemId <= 0)
        return nullptr;
    return &ItemDatabase::GetItem(item.EnchantedVersionItemId);
}
} // namespace

std::int64_t PlayerInventory::GetItemAmount(const Item &item, bool includeEnchantedVariants,
                                            bool includeCosmeticVariants) const
{
    const auto amountOf = [&](int itemId) {
        const auto variant = includeCosmeticVariants ? TryToGetCosmeticVariant(itemId, 1) : std::nullopt;
        return GetItemAmount(itemId) + (variant && variant != itemId ? GetItemAmount(*variant) : 0);
    };
    const bool withEnchanted = includeEnchantedVariants && item.EnchantedVersionItemId > 0;
    return amountOf(item.ItemId) + (withEnchanted ? amountOf(item.EnchantedVersionItemId) : 0);
}

bool PlayerInventory::HasEnoughOfItem(const Item &item, std::int64_t amount, bool acceptEnchantedVariant,
                                      bool acceptCosmeticVariant) const
{
    return PlayerFacts::Local().HasEnoughOfItem(item, amount, acceptEnchantedVariant, acceptCosmeticVariant);
}

bool PlayerInventory::HasEnoughOfItemOrItsCosmeticVariant(const Item &item, std::int64_t amount,
                                                          bool acceptEnchantedVariant) const
{
    return PlayerFacts::Local().HasEnoughOfItemOrItsCosmeticVariant(item, amount, acceptEnchantedVariant);
}

std::optional<int> PlayerInventory::TryToGetCosmeticVariant(int itemId, int requiredAmount) const
{
    if (const auto &variants = ItemDatabase::GetItem(itemId).EffectItemIds)
        for (const auto &[variantId, effect] : *variants)
            if (GetItemAmount(variantId) >= requiredAmount)
                return variantId;
    return std::nullopt;
}

std::optional<int> PlayerInventory::TryToGetEnchantedVariant(int itemId, int requiredAmount) const
{
    const auto *enchanted = EnchantedVersionOf(itemId);
    if (enchanted && GetItemAmount(enchanted->ItemId) >= requiredAmount)
        return enchanted->ItemId;
    return std::nullopt;
}

std::optional<int> PlayerInventory::TryToGetEnchantedCosmeticVariant(int itemId, int requiredAmount) const
{
    const auto *enchanted = EnchantedVersionOf(itemId);
    return enchanted ? TryToGetCosmeticVariant(enchanted->ItemId, requiredAmount) : std::nullopt;
}

std::vector<const Item *> PlayerInventory::GetOwnedCosmeticVariantsOfItem(const Item &item) const
{
    std::vector<const Item *> owned;
    if (item.EffectItemIds)
        for (const auto &[variantId, effect] : *item.EffectItemIds)
            if (ContainsItem(variantId))
                owned.push_back(&ItemDatabase::GetItem(variantId));
    return owned;
}
