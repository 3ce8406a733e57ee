#pragma once

#include "screens/inventory/EquipmentSlotTile.h"

/// One slot of the player's own equipment. A press takes the item off, and so does a drag into the inventory.
class UIEquipmentSlot : public EquipmentSlotTile
{
public:
    Event<UIEquipmentSlot &> OnItemClicked;

    /// One that cannot be modified only reports its presses.
    UIEquipmentSlot(Screen *parent, EquipmentSlot slot, bool itemCanBeModified = true);

    /// The amount counts for ammunition only.
    void SetItemSprite(const ::Item *item, int amount);
    /// Shows what the player wears in this slot.
    void Refresh();
    /// Whether it is an enchantment scroll, and what is worn here can be enchanted at all.
    bool TakesScroll(const ::Item &item) const;

private:
    void OnClick();
    void OnDroppedOn(ItemSlotTile &target) override;
    void LightUpForCarriedItem();

    const bool itemCanBeModified;
};
