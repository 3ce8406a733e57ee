#pragma once

#include "screens/inventory/ItemSlotTile.h"

/// Shows one equipment slot. While the slot is empty, shows the icon and the name of the kind of item that
/// fits.
class EquipmentSlotTile : public ItemSlotTile
{
public:
    EquipmentSlot Slot() const { return slot; }
    /// The equipment slot whose item is shown. Boots fill two tiles, and both show the item in
    /// `EquipmentSlot::Boots`.
    EquipmentSlot SlotOfItems() const
    {
        return slot == EquipmentSlot::BootsLeft ? EquipmentSlot::Boots : slot;
    }

protected:
    EquipmentSlotTile(ViewModel *parent, EquipmentSlot slot);

    void OnShown() override;
    void ShowEquipped(const ::Item *item, std::string_view amount);

private:
    const EquipmentSlot slot;
};
