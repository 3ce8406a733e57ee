#include "server/inventory/InventoryRequests.h"

#include "data/inventory/InventoryLimits.h"
#include "messages/ItemMessages.h"
#include "server/inventory/Equipping.h"

namespace
{
RequestError Apply(Player &player, const EquipItemMessage &request)
{
    return Equipping::PutOn(player, request.ItemId, request.Amount);
}

RequestError Apply(Player &player, const UnequipItemMessage &request)
{
    return Equipping::TakeOff(player, request.ItemId);
}

RequestError Apply(Player &player, const InventoryItemSwapMessage &request)
{
    if (!InventoryLimits::IsSlot(request.FromSlot) || request.ToSlot < 0 ||
        request.ToSlot >= InventoryLimits::UnlockedSlots(player))
        return ErrorType::GenericFailure;
    player.Inventory.Swap(request.FromSlot, request.ToSlot);
    return {};
}

/// Sorts the player's inventory, or the clan vault for all members.
void Sort(Clans &clans, GameServer &gameServer, Player &player, const AutoSortItemsMessage &request)
try {
    if (!request.IsClanVault) {
        player.Inventory.Sort(request.OrderedCategories);
        return gameServer.Notify(player, request);
    }
    auto &clan = clans.GetClanWithRight(player, ClanRight::Admin);
    clan.Guild.Vault.Sort(request.OrderedCategories);
    clans.Notify(clan, request);
} catch (const std::out_of_range &) {
    throw ClanRequestError(); // the request lacks a category
}
} // namespace

void AddInventoryHandlers(GameServer &gameServer, Clans &clans)
{
    gameServer.HandleAndConfirm<EquipItemMessage>(Apply);
    gameServer.HandleAndConfirm<UnequipItemMessage>(Apply);
    gameServer.HandleAndConfirm<InventoryItemSwapMessage>(Apply);
    clans.HandleFromAnyPlayer<AutoSortItemsMessage>(
        [&](Player &player, const auto &request) { Sort(clans, gameServer, player, request); });
}
