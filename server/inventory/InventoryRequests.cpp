#include "server/inventory/InventoryRequests.h"

#include "data/items/InventoryLimits.h"
#include "messages/ItemMessages.h"
#include "server/inventory/Wearing.h"

namespace
{
using Wearing::Refusal;

Refusal Apply(Player &player, const EquipItemMessage &request)
{
    return Wearing::PutOn(player, request.ItemId, request.Amount);
}

Refusal Apply(Player &player, const UnequipItemMessage &request)
{
    return Wearing::TakeOff(player, request.ItemId);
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
} // namespace

void ServeInventories(GameLink &link)
{
    link.Answer<EquipItemMessage>(Apply);
    link.Answer<UnequipItemMessage>(Apply);
    link.Answer<InventoryItemSwapMessage>(Apply);
    link.Answer<AutoSortItemsMessage>(Apply);
}
