#include "screens/inventory/InventoryRequests.h"

#include "base/Enum.h"
#include "messages/ItemMessages.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "state/player/WearRequests.h"

namespace
{
auto Awaited(auto request)
{
    WearRequests::Instance().Add(request);
    return request;
}

bool CanEquip(const Item &item)
{
    return WearRequests::Instance().MayEquip(item.ItemId) &&
           PlayerData::Instance().Equipment.CanEquipItem(item, true);
}

int WholeStack(const Item &item)
{
    return PlayerData::Instance().Inventory.Slots().AmountOf(item.ItemId);
}
} // namespace

void InventoryRequests::Equip(const Item &item)
{
    if (!CanEquip(item))
        return;
    const int amount = item.EquipmentSlot == EquipmentSlot::Ammunition ? WholeStack(item) : 1;
    NetworkClient::SendAndWait(Awaited(EquipItemMessage{.ItemId = item.ItemId, .Amount = amount}));
}

bool InventoryRequests::Equip(const Item &item, int amount)
{
    if (!CanEquip(item))
        return false;
    NetworkClient::SendData(Awaited(EquipItemMessage{.ItemId = item.ItemId, .Amount = amount}));
    return true;
}

void InventoryRequests::EquipDropped(const Item &item)
{
    Equip(item, WholeStack(item));
}

void InventoryRequests::Unequip(const Item &item)
{
    if (WearRequests::Instance().MayUnequip(item.ItemId) &&
        PlayerData::Instance().Equipment.ItemIsEquipped(item.ItemId, false))
        NetworkClient::SendAndWait(Awaited(UnequipItemMessage{.ItemId = item.ItemId}));
}

void InventoryRequests::EquipLoadout(int index)
{
    if (WearRequests::Instance().IsEmpty())
        NetworkClient::SendAndWait(Awaited(FastEquipLoadoutMessage{.Index = std::uint8_t(index)}));
}

void InventoryRequests::ProcessItemSlotSwap(int ourSlot, int targetSlot)
{
    if (ourSlot != targetSlot && targetSlot < PlayerInventory::GetUnlockedInventorySpace())
        NetworkClient::SendAndWait(InventoryItemSwapMessage{.FromSlot = ourSlot, .ToSlot = targetSlot});
}

void InventoryRequests::Sort()
{
    AutoSortItemsMessage message;
    for (const auto &member : MembersOf<ItemCategory>().All())
        if (const auto category = ItemCategory(member.value); category != ItemCategory::None)
            message.OrderedCategories.push_back(category);
    NetworkClient::SendAndWait(message);
}
