#include "state/RegisterMessageHandlers.h"

#include "base/EnumKey.h"
#include "base/NumberFormat.h"
#include "messages/ItemMessages.h"
#include "session/MessageHandlers.h"
#include "session/Requests.h"
#include "state/clan/ClanVault.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GetItem;
using MessageHandlers::Add;
using MessageHandlers::AddResponseHandler;

namespace
{
/// Toasts about found items stay visible for a minute, because some players look at the game only now and
/// then.
constexpr double FoundItemToastSeconds = 60;

/// Equips an item. If that unequips the item in the other hand, a toast names it. Two-handed weapons exclude
/// items in the left hand.
void Equip(const EquipItemMessage &message)
{
    auto &equipment = PlayerData::Instance().Equipment;
    const auto &item = GetItem(message.ItemId);
    const auto otherHand =
        item.EquipmentSlot == EquipmentSlot::LeftHand ? EquipmentSlot::RightHand : EquipmentSlot::LeftHand;
    const auto *otherItem = equipment.TryGetItemInEquipmentSlot(otherHand);
    equipment.EquipItem(item, message.Amount);
    if (otherItem && !equipment.TryGetItemInEquipmentSlot(otherHand))
        Popups::ShowLocalizedToast("inventory", "both_hands_needed", {*otherItem});
}

void AddSentItem(const InformClientAddedItemMessage &addedItem)
{
    const auto &item = GetItem(addedItem.ItemId);
    Inventory().AddItem(item, addedItem.ItemAmount, true);
    Popups::ShowLocalizedToast("game_title", "received_item_gift",
                               {NumberFormat::Grouped(addedItem.ItemAmount), item},
                               {.customAnimationTime = FoundItemToastSeconds});
}

void ReceiveChest(const ReceiveChestMessage &message)
{
    const auto &chest = GetItem(message.ChestItemId);
    Inventory().AddItem(chest, 1, true);
    const auto &task = TaskManager::Instance().ActiveTask;
    if (!task)
        return;
    // The names of Carpentry and Agility are nouns. They need another sentence than "mining" or "fishing".
    const bool isNoun = task->TaskType == TaskType::Carpentry || task->TaskType == TaskType::Agility;
    const auto activity = Markup::Localized(EnumKey(task->TaskType));
    Popups::ShowLocalizedToast(
        "rare_drop", isNoun ? "found_item_while_doing_activity2" : "found_item_while_doing_activity",
        {activity, chest}, {.customAnimationTime = FoundItemToastSeconds});
}

void Sort(const AutoSortItemsMessage &message)
{
    // Closes the popups only if the local player has requested the sorting. Other clan members can also sort
    // the clan vault.
    const bool isByOtherMember = message.IsClanVault && !Requests::GetAnsweredRequest<AutoSortItemsMessage>();
    if (!isByOtherMember && PopupManager::Instance().PopupIsActive(HardPopup::InventoryManagementPopup))
        Popups::CloseAll();
    if (message.IsClanVault)
        return ClanVault::Sort(message.OrderedCategories);
    Inventory().AutoSortInventory(message.OrderedCategories);
    Popups::ShowSuccess("auto_sort_completed");
}
} // namespace

void RegisterInventoryHandlers()
{
    AddResponseHandler<EquipItemMessage>(Equip);
    AddResponseHandler<UnequipItemMessage>(
        [](const auto &message) { PlayerData::Instance().Equipment.UnequipItem(GetItem(message.ItemId)); });
    AddResponseHandler<InventoryItemSwapMessage>(
        [](const auto &swap) { Inventory().HandleItemSlotSwap(swap.FromSlot, swap.ToSlot); });
    AddResponseHandler<AutoSortItemsMessage>(Sort);
    Add<InformClientAddedItemMessage>(AddSentItem);
    Add<ReceiveChestMessage>(ReceiveChest);
    Add<PotionEffectActiveMessage>([](const auto &message) {
        PlayerData::Instance().Potions.ConsumePotion(GetItem(message.ItemId), message.Amount,
                                                     message.EndTimeUtc);
    });

    const auto remove = [](const auto &message) {
        Inventory().RemoveItem(GetItem(message.ItemId), message.ItemAmount);
    };
    Add<InformClientRemovedItemMessage>(remove);
    Add<RemoveItemMessage>(remove);
}
