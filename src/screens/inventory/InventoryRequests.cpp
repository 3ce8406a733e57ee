#include "screens/inventory/InventoryRequests.h"

#include <algorithm>
#include <map>

#include "base/Enum.h"
#include "engine/Clock.h"
#include "messages/ItemMessages.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"

namespace
{
/// The dropped items that the server has not confirmed yet. No loading popup covers the game for them, so on
/// a slow link the player may ask for one again, or take off what it displaces. The server would find that
/// item missing and end the connection.
class Drops
{
public:
    static Drops &Unanswered()
    {
        static Drops drops;
        return drops;
    }

    void Add(const Item &item) { awaitedUntil[item.ItemId] = Clock::Now() + SecondsOfPatience; }
    bool Contains(const Item &item) const
    {
        const auto drop = awaitedUntil.find(item.ItemId);
        return drop != awaitedUntil.end() && Clock::Now() < drop->second;
    }
    bool IsEmpty() const
    {
        return std::ranges::none_of(awaitedUntil,
                                    [](const auto &drop) { return Clock::Now() < drop.second; });
    }

private:
    static constexpr double SecondsOfPatience = 5; // as long as the loading popup waits

    std::map<int, double> awaitedUntil; // by item id
    Subscription answers =
        PlayerEquipment::OnEquipItem.Subscribe([this](const Item &item) { awaitedUntil.erase(item.ItemId); });
    Subscription logins = PlayerData::OnLoginDataInitialized.Subscribe([this] { awaitedUntil.clear(); });
};

bool CanEquip(const Item &item)
{
    return !Drops::Unanswered().Contains(item) && PlayerData::Instance().Equipment.CanEquipItem(item, true);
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
        NetworkClient::SendAndWait(EquipItemMessage{.ItemId = item.ItemId, .Amount = amount});
}

void InventoryRequests::EquipDropped(const Item &item)
{
    if (!CanEquip(item))
        return;
    Drops::Unanswered().Add(item);
    NetworkClient::SendData(EquipItemMessage{.ItemId = item.ItemId, .Amount = WholeStack(item)});
}

void InventoryRequests::Unequip(const Item &item)
{
    if (Drops::Unanswered().IsEmpty() && PlayerData::Instance().Equipment.ItemIsEquipped(item.ItemId, false))
        NetworkClient::SendAndWait(UnequipItemMessage{.ItemId = item.ItemId});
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
