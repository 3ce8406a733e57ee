#include "server/inventory/Equipping.h"

namespace
{
void MoveToInventory(Player &player, const Item &item)
{
    player.AddItem(item.ItemId, player.Equipment.AmountOf(item));
    player.Equipment.TakeOff(item);
}

RequestError ToError(EquipError error)
{
    switch (error) {
    case EquipError::None:
        return {};
    case EquipError::NotEquippable:
    case EquipError::LevelTooLow:
        return ErrorType::GenericFailure;
    case EquipError::NotInInventory:
        return ErrorType::InventoryMismatch;
    default:
        return ErrorType::InventoryTooFull;
    }
}

/// Returns the error for a request whose item the player does not have. Ammunition may have been used up
/// while the request was in flight. If any other item is missing, the client is out of sync.
ErrorType GetMissingItemError(int itemId)
{
    const auto *item = ItemDatabase::FindItem(itemId);
    return item && item->EquipmentSlot == EquipmentSlot::Ammunition ? ErrorType::GenericFailure
                                                                    : ErrorType::InventoryMismatch;
}

RequestError Load(Player &player, const Item &ammunition, int amount)
{
    // Returns `GenericFailure`, because `InventoryMismatch` would disconnect the client. The player's task
    // may have used some of the ammunition while the request was in flight.
    if (amount > player.Inventory.AmountOf(ammunition.ItemId))
        return ErrorType::GenericFailure;
    if (!player.Equipment.CanEquipAmmunition(ammunition, amount, player.Inventory))
        return ErrorType::GenericFailure;
    // Unlike other items, ammunition leaves the inventory only after the old ammunition was put into it.
    for (const auto *replacedItem : player.Equipment.FindReplacedItems(ammunition))
        MoveToInventory(player, *replacedItem);
    player.Equipment.EquipAmmunition(ammunition, amount);
    player.RemoveItem(ammunition.ItemId, amount);
    return {};
}
} // namespace

RequestError Equipping::PutOn(Player &player, int itemId, int amount)
{
    if (!player.Inventory.Contains(itemId))
        return GetMissingItemError(itemId);
    if (amount <= 0)
        return ErrorType::GenericFailure;
    const auto &item = ItemDatabase::GetItem(itemId);
    if (const auto error = ToError(player.Equipment.CheckEquip(item, player.Inventory, player)))
        return error;
    if (item.EquipmentSlot == EquipmentSlot::Ammunition)
        return Load(player, item, amount);
    player.RemoveItem(itemId, 1);
    for (const auto *replacedItem : player.Equipment.FindReplacedItems(item))
        MoveToInventory(player, *replacedItem);
    player.Equipment.PutOn(item);
    return {};
}

RequestError Equipping::TakeOff(Player &player, int itemId)
{
    if (!player.Equipment.Contains(itemId))
        return GetMissingItemError(itemId);
    const auto &item = ItemDatabase::GetItem(itemId);
    if (!player.Equipment.CanTakeOff({&item}, player.Inventory, player))
        return ErrorType::InventoryTooFull;
    MoveToInventory(player, item);
    return {};
}
