#include "data/inventory/SortingType.h"

#include "base/Utf8.h"
#include "data/items/Item.h"

namespace
{
bool IsWorn(const Item &item)
{
    return item.EquipmentSlot != EquipmentSlot::None;
}

bool IsHeldOrShot(const Item &item)
{
    return item.EquipmentSlot == EquipmentSlot::RightHand || item.EquipmentSlot == EquipmentSlot::Ammunition;
}

bool NameContains(const Item &item, std::string_view text)
{
    return Utf8::Lowercase(item.Name).find(text) != std::string::npos;
}

bool IsResource(const Item &item)
{
    if (IsWorn(item))
        return false;
    switch (item.AssociatedSkill) {
    case Skill::Mining:
    case Skill::Smithing:
    case Skill::Woodcutting:
    case Skill::Foraging:
    case Skill::Farming:
    case Skill::Carpentry:
        return true;
    default:
        return item.InventoryConsumableBoost || NameContains(item, "leather") || NameContains(item, "chest");
    }
}
} // namespace

bool IsOfSortingType(const Item &item, SortingType type)
{
    switch (type) {
    case SortingType::Armor:
        return IsWorn(item) && !IsHeldOrShot(item);
    case SortingType::Consumables:
        return item.HealthAppliedOnConsume > 0;
    case SortingType::Gemstones:
        return item.Name.find("gemstone") != std::string::npos;
    case SortingType::Potions:
        return item.ActivatableType == ItemActivatableType::Potion;
    case SortingType::RawFood:
        return NameContains(item, "raw_");
    case SortingType::Resources:
        return IsResource(item);
    case SortingType::Scrolls:
        return item.ScrollType != EnchantmentScrollType::None ||
               item.ActivatableType == ItemActivatableType::WeaponEffect;
    case SortingType::Tools:
        return item.IsTool;
    case SortingType::Weapon:
        return !item.IsTool && IsHeldOrShot(item);
    case SortingType::Pets:
        return item.EquipmentSlot == EquipmentSlot::Pet;
    default:
        return false;
    }
}
