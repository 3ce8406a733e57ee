#pragma once

#include "screens/inventory/EquipmentSlotTile.h"
#include "screens/items/BaseInfoLogic.h"
#include "ui/Rows.h"

/// A read-only equipment slot. Shows the equipment of other players, and in fights also that of the local
/// player. A click shows the item's details.
class RemotePlayerEquipmentSlot : public EquipmentSlotTile
{
public:
    RemotePlayerEquipmentSlot(ViewModel *parent, EquipmentSlot slot) : EquipmentSlotTile(parent, slot) {}

    void SetItemSprite(const ::Item *item, bool isLocalPlayer);
    /// Shows another player's equipment from the item ids that the server has sent. Skips unknown items. If
    /// two items belong to the same slot, shows the last one.
    static void ShowAll(Rows<RemotePlayerEquipmentSlot> &slotTiles, const std::vector<int> &itemIds);

    /// Updates the amount after the local player has used ammunition in a fight. Currently unused.
    void UpdateAmount() { SetItemSprite(Item(), isLocalPlayer); }

private:
    bool isLocalPlayer = false;
    ItemInfoLogic infoLogic{square};
};
