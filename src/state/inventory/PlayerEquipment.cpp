#include "state/inventory/PlayerEquipment.h"

#include <algorithm>

#include "base/Log.h"
#include "base/Record.h"
#include "data/combat/CombatCalc.h"

using ItemDatabase::GetItem;

namespace
{
std::vector<int> ReadItemIds(std::string_view json)
{
    return json.empty() ? std::vector<int>() : ReadRecord<std::vector<int>>(ParseJson(json));
}
} // namespace

void PlayerEquipment::DeserializeEquipment(std::string_view equipmentJson, int equippedAmmunitionAmount)
{
    worn.AmmunitionAmount = equippedAmmunitionAmount;
    for (const auto *item : ItemDatabase::GetItems(ReadItemIds(equipmentJson))) {
        if (!IsWearable(*item))
            continue;
        UnequipItemInSlot(item->EquipmentSlot);
        PutOn(*item);
    }
}

std::optional<std::map<EquipmentSlot, const Item *>>
PlayerEquipment::DeserializeEquipmentIntoCollection(std::string_view equipmentJson)
{
    if (equipmentJson.empty())
        return std::nullopt;
    std::map<EquipmentSlot, const Item *> items;
    for (const int itemId : ReadItemIds(equipmentJson))
        Log::Guard([&] {
            const auto &item = GetItem(itemId);
            items[item.EquipmentSlot] = &item;
        });
    return items;
}

std::vector<const Item *> PlayerEquipment::GetEquippedItems() const
{
    return ItemDatabase::GetItems(worn.ItemIds);
}

bool PlayerEquipment::ItemIsEquipped(int itemId, bool includeCosmetics) const
{
    return PlayerFacts::Local().ItemIsEquipped(itemId, includeCosmetics);
}

bool PlayerEquipment::ItemOrItemVariantIsEquipped(int itemId) const
{
    const auto &item = GetItem(itemId);
    if (ItemIsEquipped(itemId, true) ||
        (item.EnchantedVersionItemId > 0 && ItemIsEquipped(item.EnchantedVersionItemId, true)))
        return true;
    return item.EffectItemIds && std::ranges::any_of(*item.EffectItemIds, [&](const auto &variant) {
               return worn.Contains(variant.first);
           });
}

bool PlayerEquipment::EquippedItemsContainString(std::string_view text) const
{
    return PlayerFacts::Local().EquippedItemsContainString(text);
}

bool PlayerEquipment::EquippedItemsMatchListOfItems(const std::vector<const Item *> &items) const
{
    return !items.empty() &&
           std::ranges::is_permutation(items, GetEquippedItems(), {}, &Item::ItemId, &Item::ItemId);
}

AttackStyle PlayerEquipment::GetAttackStyle() const
{
    const auto *weapon = worn.In(EquipmentSlot::RightHand);
    return weapon ? weapon->Style : AttackStyle::None;
}

int PlayerEquipment::GetAttackInterval() const
{
    return CombatCalc::GetWeaponIntervalMS(worn.In(EquipmentSlot::RightHand));
}
