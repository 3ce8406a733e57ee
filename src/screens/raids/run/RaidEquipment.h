#pragma once

#include "screens/inventory/UIEquipmentSlot.h"
#include "ui/Rows.h"

class RaidPlayer;

/// The equipment of a raid member. Clicking an item of the player's own equipment unequips it.
class RaidEquipment : public ViewModel
{
    VIEW_MODEL(RaidEquipment)
    ROWS(UIEquipmentSlot, slotTiles)

public:
    explicit RaidEquipment(ViewModel *parent);

    void Show(const RaidPlayer &player, bool withEmptySlots = true);

private:
    bool isLocalPlayer = false;
};
