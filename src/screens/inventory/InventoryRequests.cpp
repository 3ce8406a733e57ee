#include "screens/inventory/InventoryRequests.h"

#include "base/Enum.h"
#include "messages/ItemMessages.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "ui/Popups.h"

namespace
{
/// The loading popup keeps a second press from asking the same again, which would end the connection.
void SendAndWait(const auto &message)
{
    Popups::ShowLoading();
    NetworkClient::SendData(message);
}

bool CanEquip(const Item &item)
{
    return PlayerData::Instance().Equipment.CanEquipItem(item, true);
}

int WholeStack(const Item &item)
{
    return PlayerData::Instance().Inventory.Slots().AmountOf(item.ItemId);
}
} // namespace

void InventoryRequests::Equip(const Item &item)
{
    const int amount = item.EquipmentSlot == EquipmentSlot::Ammunition ? WholeStack(item) : 1;
    if (CanEquip(item))
        SendAndWait(EquipItemMessage{.ItemId = item.ItemId, .Amount = amount});
}

void InventoryRequests::EquipDropped(const Item &item)
{
    if (CanEquip(item))
        NetworkClient::SendData(EquipItemMessage{.ItemId = item.ItemId, .Amount = WholeStack(item)});
}

void InventoryRequests::Unequip(const Item &item)
{
    if (PlayerData::Instance().Equipment.ItemIsEquipped(item.ItemId, false))
        SendAndWait(UnequipItemMessage{.ItemId = item.ItemId});
}

void InventoryRequests::ProcessItemSlotSwap(int ourSlot, int targetSlot)
{
    if (ourSlot != targetSlot && targetSlot < PlayerInventory::GetUnlockedInventorySpace())
        SendAndWait(InventoryItemSwapMessage{.FromSlot = ourSlot, .ToSlot = targetSlot});
}

void InventoryRequests::Sort()
{
    AutoSortItemsMessage message;
    for (const auto &member : MembersOf<ItemCategory>().All())
        if (const auto category = ItemCategory(member.value); category != ItemCategory::None)
            message.OrderedCategories.push_back(category);
    SendAndWait(message);
}
