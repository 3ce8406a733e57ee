#include "server/items/ItemActivation.h"

#include "data/clan/ClanCreditRules.h"
#include "data/inventory/InventoryLimits.h"
#include "data/items/ItemUse.h"
#include "data/player/PotionDataDatabase.h"
#include "engine/GameTime.h"
#include "messages/ItemMessages.h"
#include "server/items/ChestLoot.h"
#include "server/items/ItemUseRequests.h"

namespace
{
constexpr std::chrono::days MaxEffectDuration(365);

/// Returns when the potion's effect ends, or `std::nullopt` if the player may not drink that many potions.
std::optional<DateTime> GetEffectEnd(const Player &player, const Item &potion, int amount)
{
    if (potion.PotionType == PotionType::Negotiation &&
        player.GetOwnedTierCount(UpgradeType::upgrade_last_negotiation) > 0)
        return std::nullopt;
    const auto now = GameTime::Now();
    const auto start =
        player.PotionEffectIsActive(potion.PotionType) ? player.PotionEnds.At(potion.PotionType) : now;
    const std::chrono::seconds duration(std::int64_t(amount) * potion.PotionEffectDurationSeconds);
    // The first check avoids an overflow in the second one.
    if (duration > MaxEffectDuration || start + duration > now + MaxEffectDuration)
        return std::nullopt;
    return start + duration;
}

RequestError DrinkPotions(GameServer &gameServer, Player &player, const Item &potion, int amount)
{
    const auto end = GetEffectEnd(player, potion, amount);
    if (!end)
        return ErrorType::GenericFailure;
    player.RemoveItem(potion.ItemId, amount);
    player.PotionEnds.Set(potion.PotionType, *end);
    gameServer.Notify(
        player, PotionEffectActiveMessage{.ItemId = potion.ItemId, .Amount = amount, .EndTimeUtc = *end});
    return {};
}

RequestError OpenChests(GameServer &gameServer, Player &player, const Item &chest, int amount, Random &random)
{
    if (InventoryLimits::UnlockedSlots(player) - player.Inventory.OccupiedSlotCount() < amount)
        return ErrorType::InventoryTooFull;
    std::vector<ItemStack> loot;
    while (int(loot.size()) < amount)
        loot.push_back(ChestLoot::Roll(random));
    player.Apply(ItemUse::OpenChests(chest, loot));
    player.EarnClanCredits(ClanCreditRules::CreditsForChests(chest, amount).value_or(0));

    if (amount == 1) {
        gameServer.Notify(player, ReceiveChestLootMessage{.ChestItemId = chest.ItemId,
                                                          .ItemId = loot[0].ItemId,
                                                          .ItemAmount = loot[0].Amount});
        return {};
    }
    ReceiveMultipleChestLootMessage message{.ChestItemId = chest.ItemId};
    for (const auto &[itemId, lootAmount] : loot)
        message.ReceivedLoot.push_back({itemId, lootAmount});
    gameServer.Notify(player, message);
    return {};
}

RequestError Activate(GameServer &gameServer, Player &player, const ActivateItemMessage &request,
                      Random &random)
{
    const auto *item = ItemDatabase::FindItem(request.ItemId);
    if (!item || request.Amount <= 0)
        return ErrorType::GenericFailure;
    if (item->ActivatableType == ItemActivatableType::BossPage) {
        // Combines boss pages into scrolls. The client has already done the same, and only gets a response if
        // the server cannot do it.
        ApplyOrSendError(gameServer, player, ItemUse::CombinePages(request.Amount));
        return {};
    }
    if (request.Amount > player.Inventory.AmountOf(request.ItemId))
        return ErrorType::GenericFailure;
    if (item->ActivatableType == ItemActivatableType::TreasureChest)
        return OpenChests(gameServer, player, *item, request.Amount, random);
    return PotionDataDatabase::IsPotion(item->PotionType)
               ? DrinkPotions(gameServer, player, *item, request.Amount)
               : ErrorType::GenericFailure;
}
} // namespace

void AddItemActivationHandlers(GameServer &gameServer, Random &random)
{
    gameServer.Handle<ActivateItemMessage>([&](auto &session, const auto &request) {
        if (const auto error = Activate(gameServer, *session.Player, request, random))
            gameServer.Send(session, ErrorMessage{.Error = *error});
    });
}
