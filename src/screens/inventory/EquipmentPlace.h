#pragma once

#include "screens/inventory/ItemPlace.h"

/// The place of one equipment slot. While it is empty it shows and says what belongs there.
class EquipmentPlace : public ItemPlace
{
public:
    EquipmentSlot Slot() const { return slot; }
    /// Boots are shown twice, so two places hold what is worn in their slot.
    EquipmentSlot SlotOfItems() const
    {
        return slot == EquipmentSlot::BootsLeft ? EquipmentSlot::Boots : slot;
    }

protected:
    EquipmentPlace(Screen *above, EquipmentSlot slot);

    void OnShown() override;
    void ShowWorn(const ::Item *item, std::string_view amount);

private:
    const EquipmentSlot slot;
};
