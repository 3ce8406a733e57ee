#pragma once

#include "screens/inventory/UIEquipmentSlot.h"
#include "ui/Rows.h"

class RaidPlayer;

/// What somebody carries in a raid. The player takes his own things off with a press.
class RaidEquipment : public Screen
{
    SCREEN(RaidEquipment)
    ROWS(UIEquipmentSlot, places)

public:
    explicit RaidEquipment(Screen *parent);

    void Show(const RaidPlayer &player, bool withEmptyPlaces = true);

private:
    bool isLocalPlayer = false;
};
