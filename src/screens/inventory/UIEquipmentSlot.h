#pragma once

#include "screens/inventory/EquipmentSlotTile.h"

/// One slot of the player's equipment. A click, or a drag into the inventory, unequips the item.
class UIEquipmentSlot : public EquipmentSlotTile
{
public:
    Event<UIEquipmentSlot &> OnItemClicked;

    /// If `itemCanBeModified` is false, a click only emits `OnItemClicked`.
    UIEquipmentSlot(ViewModel *parent, EquipmentSlot slot, bool itemCanBeModified = true);

    /// `amount` is shown only for ammunition.
    void SetItemSprite(const ::Item *item, int amount);
    /// Shows the item that the player has equipped in this slot.
    void Refresh();
    /// Returns true if `item` is an enchantment scroll and the equipped item can be enchanted.
    bool TakesScroll(const ::Item &item) const;

private:
    void OnClick();
    void DropItemOn(ItemSlotTile &target) override;
    void HighlightForCarriedItem();

    const bool itemCanBeModified;
};
