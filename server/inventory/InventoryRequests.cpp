#include "server/inventory/InventoryRequests.h"

#include "data/items/InventoryLimits.h"
#include "messages/ItemMessages.h"

namespace
{
/// Nothing for a request that was carried out.
using Refusal = std::optional<ErrorType>;

void TakeOff(Player &player, const Item &item)
{
    player.AddItem(item.ItemId, player.Equipment.AmountOf(item));
    player.Equipment.TakeOff(item);
}

Refusal ToError(EquipRefusal refusal)
{
    switch (refusal) {
    case EquipRefusal::None:
        return {};
    case EquipRefusal::NotWearable:
    case EquipRefusal::LevelTooLow:
        return ErrorType::GenericFailure;
    case EquipRefusal::NotInInventory:
        return ErrorType::InventoryMismatch;
    default:
        return ErrorType::InventoryTooFull;
    }
}

Refusal Load(Player &player, const Item &ammunition, int amount)
{
    if (amount > player.Inventory.AmountOf(ammunition.ItemId))
        return ErrorType::InventoryMismatch;
    if (!player.Equipment.CanLoad(ammunition, amount, player.Inventory))
        return ErrorType::GenericFailure;
    // Unlike other items, ammunition leaves its slot only after the old one has found its own.
    for (const auto *displaced : player.Equipment.DisplacedBy(ammunition))
        TakeOff(player, *displaced);
    player.Equipment.Load(ammunition, amount);
    player.RemoveItem(ammunition.ItemId, amount);
    return {};
}

Refusal Apply(Player &player, const EquipItemMessage &request)
{
    if (!player.Inventory.Contains(request.ItemId))
        return ErrorType::InventoryMismatch;
    if (request.Amount <= 0)
        return ErrorType::GenericFailure;
    const auto &item = ItemDatabase::GetItem(request.ItemId);
    if (const auto refusal = ToError(player.Equipment.CheckEquip(item, player.Inventory, player)))
        return refusal;
    if (item.EquipmentSlot == EquipmentSlot::Ammunition)
        return Load(player, item, request.Amount);
    player.RemoveItem(item.ItemId, 1);
    for (const auto *displaced : player.Equipment.DisplacedBy(item))
        TakeOff(player, *displaced);
    player.Equipment.PutOn(item);
    return {};
}

Refusal Apply(Player &player, const UnequipItemMessage &request)
{
    if (!player.Equipment.Contains(request.ItemId))
        return ErrorType::InventoryMismatch;
    const auto &item = ItemDatabase::GetItem(request.ItemId);
    if (!player.Equipment.CanTakeOff({&item}, player.Inventory, player))
        return ErrorType::InventoryTooFull;
    TakeOff(player, item);
    return {};
}

Refusal Apply(Player &player, const InventoryItemSwapMessage &request)
{
    if (!InventoryLimits::IsSlot(request.FromSlot) || request.ToSlot < 0 ||
        request.ToSlot >= InventoryLimits::UnlockedSlots(player))
        return ErrorType::GenericFailure;
    player.Inventory.Swap(request.FromSlot, request.ToSlot);
    return {};
}

Refusal Apply(Player &player, const AutoSortItemsMessage &request)
{
    if (request.IsClanVault)
        return ErrorType::GenericFailure;
    try {
        player.Inventory.Sort(request.OrderedCategories);
    } catch (const std::out_of_range &) {
        return ErrorType::GenericFailure; // a category is missing
    }
    return {};
}

template<class Request>
void Serve(GameLink &link)
{
    link.Handle<Request>([&link](GameLink::Session &session, const Request &request) {
        const auto refusal = Apply(*session.Player, request);
        if (refusal == ErrorType::InventoryMismatch)
            return link.Refuse(session, *refusal);
        if (refusal)
            return link.Send(session, ErrorMessage{.Error = *refusal});
        link.Send(session, request);
    });
}
} // namespace

void ServeInventories(GameLink &link)
{
    Serve<EquipItemMessage>(link);
    Serve<UnequipItemMessage>(link);
    Serve<InventoryItemSwapMessage>(link);
    Serve<AutoSortItemsMessage>(link);
}
