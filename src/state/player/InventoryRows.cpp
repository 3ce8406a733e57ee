#include "state/player/InventoryRows.h"

#include "engine/LocalizationManager.h"
#include "messages/ItemMessages.h"
#include "session/MessageRows.h"
#include "state/player/PlayerData.h"
#include "ui/PopupManager.h"
#include "ui/Popups.h"

using ItemDatabase::GetItem;
using LocalizationManager::GetLocalizedValue;
using MessageRows::Add;

namespace
{
/// Long enough for a player who looks only now and then.
constexpr double SecondsOfGoodNews = 60;

PlayerInventory &Inventory()
{
    return PlayerData::Instance().Inventory;
}

void ReceiveGift(const InformClientAddedItemMessage &gift)
{
    const auto &item = GetItem(gift.ItemId);
    Inventory().AddItem(item, gift.ItemAmount, true);
    Popups::ShowToast(
        GetLocalizedValue("game_title"),
        GetLocalizedValue("received_item_gift", std::to_string(gift.ItemAmount), item.GetLocalizedName(true)),
        {.customAnimationTime = SecondsOfGoodNews});
}

void Sort(const AutoSortItemsMessage &message)
{
    if (PopupManager::Instance().PopupIsActive(HardPopup::InventoryManagementPopup))
        Popups::CloseAll();
    Popups::HideLoading();
    if (message.IsClanVault)
        return;
    Inventory().AutoSortInventory(message.OrderedCategories);
    Popups::ShowLocalized("auto_sort_completed");
}
} // namespace

void RegisterInventoryRows()
{
    Add<EquipItemMessage>([](const auto &message) {
        Popups::HideLoading();
        PlayerData::Instance().Equipment.EquipItem(GetItem(message.ItemId), message.Amount);
    });
    Add<UnequipItemMessage>([](const auto &message) {
        Popups::HideLoading();
        PlayerData::Instance().Equipment.UnequipItem(GetItem(message.ItemId));
    });
    Add(InventoryItemSwapMessage::Type, [](const Json &json) {
        Popups::HideLoading();
        const auto swap = FromJson<InventoryItemSwapMessage>(json);
        Inventory().HandleItemSlotSwap(swap.FromSlot, swap.ToSlot);
    });
    Add<AutoSortItemsMessage>(Sort);
    Add<InformClientAddedItemMessage>(ReceiveGift);

    const auto remove = [](const auto &message) {
        Inventory().RemoveItem(GetItem(message.ItemId), message.ItemAmount);
    };
    Add<InformClientRemovedItemMessage>(remove);
    Add<RemoveItemMessage>(remove);
}
