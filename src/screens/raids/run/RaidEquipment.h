#pragma once

#include "screens/inventory/UIEquipmentSlot.h"
#include "ui/Rows.h"

class RaidPlayer;

/// The equipment of a raid member. Clicking an item of the player's own equipment unequips it.
class RaidEquipment : public Screen
{
    SCREEN(RaidEquipment)
    ROWS(UIEquipmentSlot, slotTiles)

public:
    explicit RaidEquipment(Screen *parent);

    void Show(const RaidPlayer &player, bool withEmptySlots = true);

private:
    bool isLocalPlayer = false;
};
