/*
 * Displays equipment without letting the player change it, and hands each item to the click logic
 * for its details. An amount appears only for the local player's ammunition, read from the
 * player's own data.
 */
#include "screens/inventory/RemotePlayerEquipmentSlot.h"

#include "state/player/PlayerData.h"

void RemotePlayerEquipmentSlot::SetItemSprite(const ::Item *item, bool isLocalPlayer)
{
    this->isLocalPlayer = isLocalPlayer;
    infoLogic.Setup(isLocalPlayer, square, item);
    // The server does not send the amount of ammunition of other players.
    if (!isLocalPlayer || !item || item->EquipmentSlot != EquipmentSlot::Ammunition) {
        ShowEquipped(item, {});
        return;
    }
    const int amount = PlayerData::Instance().Equipment.GetAmmunitionAmount();
    // Used-up ammunition is shown as an empty slot.
    ShowEquipped(amount > 0 ? item : nullptr, std::to_string(amount));
}

void RemotePlayerEquipmentSlot::ShowAll(Rows<RemotePlayerEquipmentSlot> &slotTiles,
                                        const std::vector<int> &itemIds)
{
    std::map<EquipmentSlot, const ::Item *> equipped;
    for (const int itemId : itemIds)
        if (const auto *item = ItemDatabase::FindItem(itemId))
            equipped[item->EquipmentSlot] = item;
    for (auto &tile : slotTiles)
        tile.SetItemSprite(equipped[tile.SlotOfItems()], false);
}
