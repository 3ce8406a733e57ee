#include "screens/inventory/InventoryRequests.h"

#include "data/items/Enchanting.h"
#include "data/skilling/SkillManager.h"
#include "messages/ItemMessages.h"
#include "session/NetworkClient.h"
#include "state/inventory/WearRequests.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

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

void InventoryRequests::EnchantWorn(const Item &scroll, const Item &worn)
{
    if (scroll.ScrollType != worn.UsableEnchantmentScroll)
        return Popups::ShowLocalized("wrong_enchantment_scroll");
    if (!Enchanting::Accepts(worn, scroll))
        return Popups::ShowLocalized("already_enchanted",
                                     {SkillManager::GetLocalizedName(scroll.EnchantingSkillType)});
    if (const auto *task = Enchanting::GetTask(scroll))
        Popups::Ask("auto_loadout_cant_be_used_here", [task, &scroll, &worn] {
            PlayerData::Instance().Enchantments.SendEnchantmentRequestToServer(*task, scroll, &worn, true);
        });
}
