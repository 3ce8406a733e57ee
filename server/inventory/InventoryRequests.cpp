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
