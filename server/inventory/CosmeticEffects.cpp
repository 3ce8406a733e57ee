#include "server/inventory/CosmeticEffects.h"

#include "data/items/CosmeticEffects.h"
#include "data/items/InventoryLimits.h"
#include "messages/ItemMessages.h"

namespace
{
/// False, and no change, for what a client should not have done.
bool Apply(Player &player, const ApplyCosmeticEffectToItemMessage &request)
{
    const auto &inventory = player.Inventory;
    if (!inventory.Contains(request.OriginItemId) || !inventory.Contains(request.TargetItemId) ||
        inventory.IsFull(InventoryLimits::UnlockedSlots(player)))
        return false;
    const auto *result = ::CosmeticEffects::GetResult(ItemDatabase::GetItem(request.TargetItemId),
                                                      ItemDatabase::GetItem(request.OriginItemId));
    if (!result || !player.CanAddItem(result->ItemId, 1))
        return false;
    player.RemoveItem(request.TargetItemId, 1);
    player.RemoveItem(request.OriginItemId, 1);
    return player.AddItem(result->ItemId, 1);
}
} // namespace

void ServeCosmeticEffects(GameLink &link)
{
    link.Handle<ApplyCosmeticEffectToItemMessage>([&link](GameLink::Session &session, const auto &request) {
        if (!Apply(*session.Player, request))
            link.Refuse(session, ErrorType::InventoryMismatch);
    });
}
