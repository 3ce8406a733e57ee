#include "server/items/ItemUseRequests.h"

#include "data/clan/ClanDeeds.h"
#include "data/inventory/InventoryLimits.h"
#include "data/items/ItemUse.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"

namespace
{
/// Nothing for a request that was carried out.
using Refusal = std::optional<ErrorType>;

// The client waits for the answer to these two, and a task may have used the items up meanwhile.
Refusal Apply(Player &player, const SellItemMessage &sale)
{
    if (sale.ItemAmount <= 0 || sale.ItemAmount > player.Inventory.AmountOf(sale.ItemId))
        return ErrorType::GenericFailure;
    const auto &item = ItemDatabase::GetItem(sale.ItemId);
    if (ItemUse::CheckSale(item, sale.ItemAmount, player) != ItemUse::SaleRefusal::None)
        return ErrorType::GenericFailure;
    player.Apply(ItemUse::Sell(item, sale.ItemAmount, player));
    player.Enchantments.ClearEnchantments(item.ItemId);
    return {};
}

Refusal Apply(Player &player, const BreakGemstonesMessage &request)
{
    if (request.Amount <= 0 || request.Amount > player.Inventory.AmountOf(request.GemstoneItemId) ||
        player.GetOwnedTiers(UpgradeType::upgrade_master_crafter) == 0)
        return ErrorType::GenericFailure;
    const auto &gemstone = ItemDatabase::GetItem(request.GemstoneItemId);
    const auto *task = ItemUse::FindTaskOfGemstone(gemstone);
    if (!task || player.GetLevel(task->Skill) < task->LevelRequirement)
        return ErrorType::GenericFailure;
    player.Apply(ItemUse::BreakGemstones(gemstone, request.Amount, player));
    player.EarnClanCredits(ClanDeeds::CreditsForRefining(task->WeaponType, request.Amount).value_or(0));
    return {};
}

// The client has done its side of these three already. False for what cannot have happened.
bool Book(Player &player, const EatMessage &request)
{
    const auto *food = ItemDatabase::FindItem(request.ItemId);
    const int healing = food ? food->GetHealing(player) : 0;
    // A task, or the fight that he has just left, may have used up the last piece meanwhile.
    if (healing > 0 && player.Inventory.Contains(request.ItemId)) {
        player.AddHealth(healing);
        player.RemoveItem(request.ItemId, 1);
    }
    return healing > 0;
}

bool Book(Player &player, const ApplyCosmeticEffectToItemMessage &request)
{
    const auto &inventory = player.Inventory;
    if (!inventory.Contains(request.TargetItemId) || !inventory.Contains(request.OriginItemId) ||
        inventory.IsFull(InventoryLimits::UnlockedSlots(player)))
        return false;
    const auto &item = ItemDatabase::GetItem(request.TargetItemId);
    const auto &scroll = ItemDatabase::GetItem(request.OriginItemId);
    if (!ItemUse::FindCosmeticResult(item, scroll))
        return false;
    player.Apply(ItemUse::ApplyCosmeticEffect(item, scroll));
    return true;
}

bool Book(Player &player, const ClearCosmeticEffectMessage &request)
{
    if (!player.Inventory.Contains(request.ItemId))
        return false;
    const auto &item = ItemDatabase::GetItem(request.ItemId);
    if (!item.IsCosmeticVariant() || !player.CanAddItem(item.OriginalItemId, 1))
        return false;
    player.Apply(ItemUse::ClearCosmeticEffect(item));
    return true;
}

template<class Request>
void Follow(GameLink &link)
{
    link.Handle<Request>([&link](GameLink::Session &session, const Request &request) {
        if (!Book(*session.Player, request))
            link.Refuse(session, ErrorType::InventoryMismatch);
    });
}
} // namespace

void ServeItemUse(GameLink &link)
{
    link.Answer<SellItemMessage>(Apply);
    link.Answer<BreakGemstonesMessage>(Apply);
    Follow<EatMessage>(link);
    Follow<ApplyCosmeticEffectToItemMessage>(link);
    Follow<ClearCosmeticEffectMessage>(link);
}
