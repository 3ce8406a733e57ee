#include <algorithm>

#include "base/Log.h"
#include "data/loadouts/LoadoutRules.h"
#include "data/skilling/JobTask.h"
#include "data/skilling/SkillManager.h"
#include "state/account/Achievements.h"
#include "state/inventory/PlayerEquipment.h"
#include "state/inventory/PlayerInventory.h"
#include "ui/popups/Popups.h"

namespace
{
void ShowReason(EquipError error, const Item &item)
{
    switch (error) {
    case EquipError::LevelTooLow:
        return Popups::ShowError(
            "level_requirement_not_met_for_equip",
            {SkillManager::GetLocalizedName(item.LevelRequirement->Skill), item.LevelRequirement->Level});
    case EquipError::NoSlotForTwoHandedWeapon:
        Log::Warning("Equipped right hand item cannot be added to inventory");
        [[fallthrough]];
    case EquipError::NoSlotForReplacedItem:
        return Popups::ShowError("inventory_is_full2");
    case EquipError::NoSlotForLeftHandItem:
        Log::Warning("Equipped left hand item cannot be added to inventory");
        [[fallthrough]];
    case EquipError::NoSlotsForBothHands:
        return Popups::ShowError("not_enough_inventory_space");
    default:
        return;
    }
}
} // namespace

bool PlayerEquipment::CanEquipItem(const Item &item, bool requireItemInInventory) const
{
    if (!requireItemInInventory)
        return item.EquipmentSlot != EquipmentSlot::None;
    const auto error = worn.CheckEquip(item, inventory.Slots());
    ShowReason(error, item);
    return error == EquipError::None;
}

bool PlayerEquipment::CheckLevelFor(const Item &item)
{
    const bool allowed = ::HasLevelFor(item);
    if (!allowed)
        ShowReason(EquipError::LevelTooLow, item);
    return allowed;
}

void PlayerEquipment::EquipItem(const Item &item, int amount)
{
    if (amount <= 0 || !IsWearable(item) || !CanEquipItem(item, true))
        return;
    if (item.EquipmentSlot == EquipmentSlot::Ammunition)
        return EquipArrows(item, amount);
    // Removes the new item from the inventory first, so that the replaced item can take its slot.
    inventory.RemoveItem(item, 1);
    for (const auto *replacedItem : worn.FindReplacedItems(item))
        UnequipItem(*replacedItem);
    PutOn(item);
}

void PlayerEquipment::EquipArrows(const Item &item, int amount)
{
    if (!worn.CanEquipAmmunition(item, amount, inventory.Slots()))
        return;
    const bool isNewKind = !worn.Contains(item.ItemId);
    for (const auto *replacedItem : worn.FindReplacedItems(item))
        UnequipItem(*replacedItem);
    worn.EquipAmmunition(item, amount);
    if (isNewKind)
        OnEquippedItemWithBonuses(item);
    inventory.RemoveItem(item, amount);
    OnEquipItem(item);
}

void PlayerEquipment::UnequipItem(const Item &item)
{
    if (!worn.Contains(item.ItemId))
        return;
    if (!worn.CanTakeOff({&item}, inventory.Slots()))
        return Popups::ShowLocalizedToast("inventory", "inventory_is_full2");
    inventory.AddItem(item, worn.AmountOf(item), true);
    DeleteItemAtSlot(item.EquipmentSlot);
}

void PlayerEquipment::UnequipItemInSlot(EquipmentSlot slot)
{
    if (const auto *item = worn.In(slot))
        UnequipItem(*item);
}

void PlayerEquipment::UnequipEverything()
{
    for (const auto *item : GetEquippedItems())
        UnequipItem(*item);
}

bool PlayerEquipment::UnequipEverythingBool()
{
    if (!worn.CanTakeOff(GetEquippedItems(), inventory.Slots()))
        return false;
    UnequipEverything();
    return true;
}

void PlayerEquipment::EquipArrayOfItems(const std::vector<int> &itemIds)
{
    for (const auto *item : ItemDatabase::GetItems(itemIds))
        if (!worn.In(item->EquipmentSlot))
            EquipWholeStack(*item);
}

void PlayerEquipment::EquipArrayOfItemsAndUnequipRest(const std::vector<int> &itemIds)
{
    const LoadoutRules::EquipActions steps{
        .PutOn = [this](const Item &item) { EquipWholeStack(item); },
        .ClearSlot = [this](EquipmentSlot slot) { UnequipItemInSlot(slot); }};
    if (!LoadoutRules::EquipItems(itemIds, steps))
        Log::Error("The worn items differ from the set that the server has equipped");
}

void PlayerEquipment::ReplaceEquippedItem(const Item &equippedItem, const Item &newItem)
{
    if (equippedItem.EquipmentSlot != newItem.EquipmentSlot || !IsWearable(newItem))
        return;
    if (newItem.EquipmentSlot == EquipmentSlot::Ammunition)
        return Log::Warning("Cannot replace ammunition");
    // Raises the event `OnUnequipItem` for the item that is really equipped. That can be a cosmetic variant
    // of `equippedItem`.
    const auto *previousItem = worn.In(newItem.EquipmentSlot);
    worn.PutOn(newItem);
    OnUnequipItem(previousItem ? *previousItem : equippedItem);
    OnEquipItem(newItem);
    OnEquippedItemWithBonuses(newItem);
}

void PlayerEquipment::DeleteItemAtSlot(EquipmentSlot slot)
{
    if (const auto *item = worn.In(slot)) {
        worn.TakeOff(*item);
        OnUnequipItem(*item);
    }
}

void PlayerEquipment::DeductAmmunition(int amount)
{
    const auto *lastAmmunition = worn.AmmunitionAmount > 0 ? worn.In(EquipmentSlot::Ammunition) : nullptr;
    worn.AmmunitionAmount -= amount;
    OnAmmunitionAmountChanged(worn.AmmunitionAmount);
    if (worn.AmmunitionAmount > 0)
        return;
    worn.AmmunitionAmount = 0;
    if (lastAmmunition)
        Popups::ShowLocalizedToast("combat", "ammunition_is_spent", {*lastAmmunition});
    UnequipItemInSlot(EquipmentSlot::Ammunition);
}

bool PlayerEquipment::TryUseDefensiveAmmunition(const JobTask &task)
{
    const auto *ammunition = worn.In(EquipmentSlot::Ammunition);
    if (!ammunition || !ammunition->MonsterDefensiveBoost ||
        !ammunition->MonsterDefensiveBoost->AppliesTo(task.Name))
        return false;
    DeductAmmunition(1);
    return true;
}

bool PlayerEquipment::IsWearable(const Item &item)
{
    if (item.EquipmentSlot == EquipmentSlot::None)
        Log::Warning("Item is null or doesn't have an equipment slot set!");
    return item.EquipmentSlot != EquipmentSlot::None;
}

void PlayerEquipment::EquipWholeStack(const Item &item)
{
    EquipItem(item, inventory.Slots().AmountOf(item.ItemId));
}

void PlayerEquipment::PutOn(const Item &item)
{
    worn.PutOn(item);
    OnEquipItem(item);
    OnEquippedItemWithBonuses(item);
    if (item.Name.find("diamond") != std::string::npos)
        Achievements::Unlock(AchievementType::EquipDiamondJewelry);
}
