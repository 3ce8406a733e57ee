#pragma once

#include "screens/inventory/EquipmentPlace.h"
#include "screens/items/BaseInfoLogic.h"

/// One slot of equipment that is only looked at: another player's, or the player's own in a fight. A press
/// tells of the item.
class RemotePlayerEquipmentSlot : public EquipmentPlace
{
public:
    RemotePlayerEquipmentSlot(Screen *above, EquipmentSlot slot) : EquipmentPlace(above, slot) {}

    void SetItemSprite(const ::Item *item, bool isLocalPlayer);
    /// After the player has used some of his ammunition.
    void UpdateAmount() { SetItemSprite(Item(), isLocalPlayer); }

private:
    bool isLocalPlayer = false;
    ItemInfoLogic infoLogic{square};
};
