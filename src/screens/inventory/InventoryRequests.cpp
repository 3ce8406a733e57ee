/*
 * Checks the player's equipment, slot and enchanting requests on the client and sends those that
 * pass. Most requests that move equipment first go through `RejectWhileMoving`, which stops them
 * while an earlier request is unanswered, because the item may no longer be where the client shows
 * it. The functions do not change the inventory themselves. Enchanting reports the first check
 * that fails, or asks for confirmation before it sends anything.
 */
#include "screens/inventory/InventoryRequests.h"

#include "data/items/Enchanting.h"
#include "data/items/ItemEnchantments.h"
#include "data/skilling/SkillManager.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
// Covers more than the function of the same name in `Requests`: an unanswered request to equip or
// unequip an item also counts.
bool MayChangeEquipment()
{
    return Requests::MayChangeEquipment() || Requests::CountUnanswered<EquipItemMessage>() ||
           Requests::CountUnanswered<UnequipItemMessage>();
}

/// If an earlier request may still move the item, shows a toast, sends a sync request and returns true. The
/// server disconnects a client that requests an item from a slot that no longer contains it.
bool RejectWhileMoving(bool isStillMoving)
{
    if (isStillMoving) {
        Popups::ShowLocalizedToast("game_title", "request_still_on_its_way");
        Requests::RequestSync();
    }
    return isStillMoving;
}

bool CanEquip(const Item &item)
{
    // The check for pending requests comes first. If it rejects the item, the player sees its
    // toast and `CanEquipItem` is not called.
    return !RejectWhileMoving(Requests::MayChangeEquipment() || Requests::HasRequestForItem(item.ItemId) ||
                              Inventory().Prediction.IsPredicted(item.ItemId)) &&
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
    // A stack of 250 pieces of ammunition is sent with the amount 250, and any other item with 1.
    const int amount = item.EquipmentSlot == EquipmentSlot::Ammunition ? WholeStack(item) : 1;
    NetworkClient::SendAndWait(EquipItemMessage{.ItemId = item.ItemId, .Amount = amount});
}

bool InventoryRequests::Equip(const Item &item, int amount)
{
    if (!CanEquip(item))
        return false;
    NetworkClient::SendData(EquipItemMessage{.ItemId = item.ItemId, .Amount = amount});
    return true;
}

void InventoryRequests::EquipDropped(const Item &item)
{
    Equip(item, WholeStack(item));
}

void InventoryRequests::Unequip(const Item &item)
{
    // An unanswered equip request may replace this item in its slot. Unanswered unequip requests
    // are not counted here, unlike in `MayChangeEquipment` above.
    const bool mayBeDisplaced =
        Requests::MayChangeEquipment() || Requests::CountUnanswered<EquipItemMessage>();
    if (!RejectWhileMoving(mayBeDisplaced || Requests::HasRequestForItem(item.ItemId)) &&
        PlayerData::Instance().Equipment.ItemIsEquipped(item.ItemId, false))
        NetworkClient::SendAndWait(UnequipItemMessage{.ItemId = item.ItemId});
}

void InventoryRequests::EquipLoadout(int index)
{
    if (!RejectWhileMoving(MayChangeEquipment()))
        NetworkClient::SendAndWait(FastEquipLoadoutMessage{.Index = std::uint8_t(index)});
}

bool InventoryRequests::MustWaitForEquipment()
{
    return RejectWhileMoving(MayChangeEquipment());
}

void InventoryRequests::ProcessItemSlotSwap(int ourSlot, int targetSlot)
{
    // Slots count from 0, so with 28 unlocked slots the last valid target is 27. Dropping an item
    // on its own slot sends nothing.
    if (ourSlot != targetSlot && targetSlot < PlayerInventory::GetUnlockedInventorySpace())
        NetworkClient::SendAndWait(InventoryItemSwapMessage{.FromSlot = ourSlot, .ToSlot = targetSlot});
}

void InventoryRequests::EnchantEquipped(const Item &scroll, const Item &equipped)
{
    if (scroll.ScrollType != equipped.UsableEnchantmentScroll)
        return Popups::ShowError("wrong_enchantment_scroll");
    if (ItemEnchantments::EnchantedVersionIsAlreadyOwned(equipped.GetNonEnchantedItem()))
        return Popups::ShowError("already_have_enchanted_one");
    if (!Enchanting::CanEnchant(equipped, scroll))
        return Popups::ShowError("already_enchanted",
                                 {SkillManager::GetLocalizedName(scroll.EnchantingSkillType)});
    // Without a task for the scroll, no dialog opens. The dialog keeps references to both items,
    // so they must stay valid until the player answers.
    if (const auto *task = Enchanting::GetTask(scroll))
        Popups::Ask("auto_loadout_cant_be_used_here",
                    [task, &scroll, &equipped] {
                        PlayerData::Instance().Enchantments.SendEnchantmentRequestToServer(*task, scroll,
                                                                                           &equipped, true);
                    },
                    {.actionKey = "enchant"});
}
