#pragma once

#include "screens/inventory/ItemSlotTile.h"

/// The place of one equipment slot. While it is empty it shows and says what belongs there.
class EquipmentSlotTile : public ItemSlotTile
{
public:
    EquipmentSlot Slot() const { return slot; }
    /// Boots are shown twice, so two places hold what is worn in their slot.
    EquipmentSlot SlotOfItems() const
    {
        return slot == EquipmentSlot::BootsLeft ? EquipmentSlot::Boots : slot;
    }

protected:
    EquipmentSlotTile(Screen *parent, EquipmentSlot slot);

    void OnShown() override;
    void ShowWorn(const ::Item *item, std::string_view amount);

private:
    const EquipmentSlot slot;
};
