#include "screens/raids/run/RaidEquipment.h"

#include "messages/RaidMessages.h"
#include "session/NetworkClient.h"
#include "state/raids/RaidPlayer.h"

RaidEquipment::RaidEquipment(ViewModel *parent) : ViewModel(parent)
{
    using enum EquipmentSlot;
    for (const auto slot : {RightHand, LeftHand, Head, Body, Legs, Boots, Gloves, Cape, Amulet, Earrings,
                            Bracelet, Belt, Jewellery}) {
        auto &tile = slotTiles.Add(slot, false);
        WhileActive(tile.OnItemClicked, [this](UIEquipmentSlot &pressed) {
            if (isLocalPlayer && pressed.Item())
                NetworkClient::SendData(RaidPlayerUnequippedItemMessage{.ItemId = pressed.Item()->ItemId});
        });
    }
}

void RaidEquipment::Show(const RaidPlayer &player, bool withEmptySlots)
{
    isLocalPlayer = player.IsLocalPlayer();
    for (auto &tile : slotTiles) {
        const auto *item = player.GetItemInSlot(tile.SlotOfItems());
        tile.SetItemSprite(item, 1);
        tile.SetActive(item || withEmptySlots);
    }
}
