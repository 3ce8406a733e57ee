#pragma once

#include "screens/inventory/EquipmentSlotTile.h"
#include "screens/items/BaseInfoLogic.h"
#include "ui/Rows.h"

/// One slot of equipment that is only looked at: another player's, or the player's own in a fight. A press
/// tells of the item.
class RemotePlayerEquipmentSlot : public EquipmentSlotTile
{
public:
    RemotePlayerEquipmentSlot(Screen *parent, EquipmentSlot slot) : EquipmentSlotTile(parent, slot) {}

    void SetItemSprite(const ::Item *item, bool isLocalPlayer);
    /// What another player wears, as the server names it. Unknown items are skipped, and of two for one slot
    /// the last counts.
    static void ShowAll(Rows<RemotePlayerEquipmentSlot> &places, const std::vector<int> &itemIds);

    // Without a caller in the game.
    /// After the player has used some of his ammunition.
    void UpdateAmount() { SetItemSprite(Item(), isLocalPlayer); }

private:
    bool isLocalPlayer = false;
    ItemInfoLogic infoLogic{square};
};
