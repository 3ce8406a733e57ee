#include "data/inventory/WornItems.h"

#include <algorithm>
#include <limits>

#include "data/inventory/Belongings.h"

namespace
{
EquipmentSlot SlotOf(int itemId)
{
    return ItemDatabase::GetItem(itemId).EquipmentSlot;
}

/// Returns the item that must be removed from the other hand before the player can equip `item`: a two-handed
/// weapon if `item` is for the left hand, or the item in the left hand if `item` is two-handed.
const Item *FindReplacedInOtherHand(const WornItems &worn, const Item &item)
{
    if (item.EquipmentSlot == EquipmentSlot::LeftHand) {
        const auto *weapon = worn.In(EquipmentSlot::RightHand);
        return weapon && weapon->TwoHanded ? weapon : nullptr;
    }
    return item.TwoHanded ? worn.In(EquipmentSlot::LeftHand) : nullptr;
}
} // namespace

bool HasLevelFor(const Item &item, const PlayerFacts &player)
{
    return !item.LevelRequirement ||
           player.GetLevel(item.LevelRequirement->Skill) >= item.LevelRequirement->Level;
}

const Item *WornItems::In(EquipmentSlot slot) const
{
    const auto found = std::ranges::find(ItemIds, slot, SlotOf);
    return found == ItemIds.end() ? nullptr : &ItemDatabase::GetItem(*found);
}

bool WornItems::Contains(int itemId) const
{
    return std::ranges::find(ItemIds, itemId) != ItemIds.end();
}

int WornItems::AmountOf(const Item &worn) const
{
    return worn.EquipmentSlot == EquipmentSlot::Ammunition ? AmmunitionAmount : 1;
}

std::vector<const Item *> WornItems::FindReplacedItems(const Item &item) const
{
    if (item.EquipmentSlot == EquipmentSlot::Ammunition && Contains(item.ItemId))
        return {};
    std::vector replaced = {FindReplacedInOtherHand(*this, item), In(item.EquipmentSlot)};
    std::erase(replaced, nullptr);
    return replaced;
}

bool WornItems::CanTakeOff(const std::vector<const Item *> &items, const ItemSlots &inventory,
                           const PlayerFacts &player) const
{
    std::vector<ItemStack> stacks;
    for (const auto *item : items)
        stacks.push_back({item->ItemId, std::max(1, AmountOf(*item))});
    return Belongings{.Inventory = inventory}.CanAddItems(stacks, player);
}

EquipError WornItems::CheckEquip(const Item &item, const ItemSlots &inventory,
                                 const PlayerFacts &player) const
{
    using enum EquipError;
    if (item.EquipmentSlot == EquipmentSlot::None)
        return NotEquippable;
    if (!HasLevelFor(item, player))
        return LevelTooLow;
    if (inventory.AmountOf(item.ItemId) < 1)
        return NotInInventory;

    const auto replaced = FindReplacedItems(item);
    for (auto worn = replaced.rbegin(); worn != replaced.rend(); ++worn) {
        if (CanTakeOff({*worn}, inventory, player))
            continue;
        if ((*worn)->EquipmentSlot == item.EquipmentSlot)
            return NoSlotForReplacedItem;
        return (*worn)->EquipmentSlot == EquipmentSlot::LeftHand ? NoSlotForLeftHandItem
                                                                 : NoSlotForTwoHandedWeapon;
    }
    return CanTakeOff(replaced, inventory, player) ? None : NoSlotsForBothHands;
}

bool WornItems::CanEquipAmmunition(const Item &ammunition, int amount, const ItemSlots &inventory) const
{
    if (amount < 1 || amount > inventory.AmountOf(ammunition.ItemId))
        return false;
    return !Contains(ammunition.ItemId) || AmmunitionAmount <= std::numeric_limits<int>::max() - amount;
}

void WornItems::PutOn(const Item &item)
{
    std::erase_if(ItemIds, [&](int itemId) { return SlotOf(itemId) == item.EquipmentSlot; });
    ItemIds.insert(std::ranges::upper_bound(ItemIds, item.EquipmentSlot, {}, SlotOf), item.ItemId);
}

void WornItems::EquipAmmunition(const Item &ammunition, int amount)
{
    AmmunitionAmount = amount + (Contains(ammunition.ItemId) ? AmmunitionAmount : 0);
    PutOn(ammunition);
}

void WornItems::TakeOff(const Item &worn)
{
    std::erase(ItemIds, worn.ItemId);
    if (worn.EquipmentSlot == EquipmentSlot::Ammunition)
        AmmunitionAmount = 0;
}
