#include "screens/raids/run/RaidEquipment.h"

#include "messages/RaidMessages.h"
#include "session/NetworkClient.h"
#include "state/raids/RaidPlayer.h"

RaidEquipment::RaidEquipment(Screen *above) : Screen(above)
{
    using enum EquipmentSlot;
    for (const auto slot : {RightHand, LeftHand, Head, Body, Legs, Boots, Gloves, Cape, Amulet, Earrings,
                            Bracelet, Belt, Jewellery}) {
        auto &place = places.Add(slot, false);
        WhileActive(place.OnItemClicked, [this](UIEquipmentSlot &pressed) {
            if (isLocalPlayer && pressed.Item())
                NetworkClient::SendData(RaidPlayerUnequippedItemMessage{.ItemId = pressed.Item()->ItemId});
        });
    }
}

void RaidEquipment::Show(const RaidPlayer &player)
{
    isLocalPlayer = player.IsLocalPlayer();
    for (auto &place : places)
        place.SetItemSprite(player.GetItemInSlot(place.SlotOfItems()), 1);
}
