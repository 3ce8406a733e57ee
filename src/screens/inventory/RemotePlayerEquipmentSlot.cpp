#include "screens/inventory/RemotePlayerEquipmentSlot.h"

#include "state/player/PlayerData.h"

void RemotePlayerEquipmentSlot::SetItemSprite(const ::Item *item, bool isLocalPlayer)
{
    this->isLocalPlayer = isLocalPlayer;
    infoLogic.Setup(isLocalPlayer, square, item);
    // The server does not send the amount of ammunition of other players.
    if (!isLocalPlayer || !item || item->EquipmentSlot != EquipmentSlot::Ammunition) {
        ShowWorn(item, {});
        return;
    }
    const int amount = PlayerData::Instance().Equipment.GetAmmunitionAmount();
    ShowWorn(amount > 0 ? item : nullptr, std::to_string(amount));
}

void RemotePlayerEquipmentSlot::ShowAll(Rows<RemotePlayerEquipmentSlot> &places,
                                        const std::vector<int> &itemIds)
{
    std::map<EquipmentSlot, const ::Item *> worn;
    for (const int itemId : itemIds)
        if (const auto *item = ItemDatabase::FindItem(itemId))
            worn[item->EquipmentSlot] = item;
    for (auto &place : places)
        place.SetItemSprite(worn[place.SlotOfItems()], false);
}
