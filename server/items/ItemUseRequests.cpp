#include "server/items/ItemUseRequests.h"

#include <algorithm>

#include "data/clan/ClanCreditRules.h"
#include "data/items/ItemUse.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"

namespace
{
// Applies a request for which the client waits for the response. Returns `GenericFailure` if the item is
// missing, because a task may have used it up. `InventoryMismatch` would disconnect the client.
RequestError Apply(Player &player, const SellItemMessage &sale)
{
    if (!player.Inventory.HasAmount(sale.ItemId, sale.ItemAmount))
        return ErrorType::GenericFailure;
    const auto &item = ItemDatabase::GetItem(sale.ItemId);
    if (ItemUse::CheckSale(item, sale.ItemAmount, player) != ItemUse::SaleError::None)
        return ErrorType::GenericFailure;
    player.Apply(ItemUse::Sell(item, sale.ItemAmount, player));
    player.Enchantments.ClearIfNotOwned(item.ItemId, player);
    return {};
}

RequestError Apply(Player &player, const BreakGemstonesMessage &request)
{
    if (!player.Inventory.HasAmount(request.GemstoneItemId, request.Amount) ||
        player.GetOwnedTierCount(UpgradeType::upgrade_master_crafter) == 0)
        return ErrorType::GenericFailure;
    const auto &gemstone = ItemDatabase::GetItem(request.GemstoneItemId);
    const auto *task = ItemUse::FindTaskOfGemstone(gemstone);
    if (!task || !task->IsUnlocked(player))
        return ErrorType::GenericFailure;
    const auto [skill, experience] = ItemUse::BreakGemstones(gemstone, request.Amount, player);
    player.AddExperience(skill, experience);
    player.RemoveItem(gemstone.ItemId, request.Amount);
    player.EarnClanCredits(ClanCreditRules::CreditsForRefining(task->WeaponType, request.Amount).value_or(0));
    return {};
}

// Applies a change that the client has already made. Returns false if it is never possible with this item,
// such as eating a sword. The client is then out of sync, and is disconnected.
bool ApplyClientsChange(GameServer &, Player &player, const EatMessage &request)
{
    const auto *food = ItemDatabase::FindItem(request.ItemId);
    if (!food || food->GetHealing(player) <= 0)
        return false;
    player.Eat(*food, player); // a task or a fight may have used up the last one
    return true;
}

bool ApplyClientsChange(GameServer &gameServer, Player &player,
                        const ApplyCosmeticEffectToItemMessage &request)
{
    const auto *item = ItemDatabase::FindItem(request.TargetItemId);
    const auto *scroll = ItemDatabase::FindItem(request.OriginItemId);
    if (!item || !scroll || !ItemUse::FindCosmeticResult(*item, *scroll))
        return false;
    ApplyOrSendError(gameServer, player, ItemUse::ApplyCosmeticEffect(*item, *scroll));
    return true;
}

bool ApplyClientsChange(GameServer &gameServer, Player &player, const ClearCosmeticEffectMessage &request)
{
    const auto *item = ItemDatabase::FindItem(request.ItemId);
    if (!item || !item->IsCosmeticVariant())
        return false;
    ApplyOrSendError(gameServer, player, ItemUse::ClearCosmeticEffect(*item));
    return true;
}

template<class Request>
void AddHandler(GameServer &gameServer)
{
    gameServer.Handle<Request>([&gameServer](GameServer::Session &session, const Request &request) {
        if (!ApplyClientsChange(gameServer, *session.Player, request))
            gameServer.DisconnectWithError(session, ErrorType::InventoryMismatch);
    });
}
} // namespace

void ApplyOrSendError(GameServer &gameServer, Player &player, const ItemExchange &change)
{
    if (!player.TryApplyAll(change))
        gameServer.Notify(player, ErrorMessage{.Error = ErrorType::GenericFailure});
}

void AddItemUseHandlers(GameServer &gameServer)
{
    gameServer.HandleAndConfirm<SellItemMessage>(Apply);
    gameServer.HandleAndConfirm<BreakGemstonesMessage>(Apply);
    AddHandler<EatMessage>(gameServer);
    AddHandler<ApplyCosmeticEffectToItemMessage>(gameServer);
    AddHandler<ClearCosmeticEffectMessage>(gameServer);
}
