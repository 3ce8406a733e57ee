#include "server/shop/Shop.h"

#include "data/player/UpgradeDatabase.h"
#include "data/shop/ShopPurchase.h"
#include "messages/ItemMessages.h"
#include "server/tutorial/Tutorial.h"

namespace
{
const ShopItem *FindListing(int orderId)
{
    const auto &listings = ShopDatabase::SortedShopItems;
    return orderId >= 0 && orderId < std::ssize(listings) ? listings[size_t(orderId)] : nullptr;
}

bool IsAvailableFor(const Player &player, const ShopItem &listing)
{
    return listing.RewardType != RewardType::Upgrade ||
           UpgradeDatabase::Upgrades.At(UpgradeType(listing.EntityId))->IsFor(player.GameMode);
}

/// Returns the purchase with its price. In the tutorial, only one item is available, and it is free.
std::optional<ShopPurchase> GetPurchase(const Player &player, const ShopItem &listing, int amount)
{
    auto purchase = ShopPurchase::Of(listing, amount, player);
    if (!purchase || !player.IsInTutorial())
        return purchase;
    if (!Tutorial::IsFreePurchase(player, *purchase))
        return std::nullopt;
    purchase->Gold = 0;
    return purchase;
}

/// Sells the item or the upgrade. Returns false, without any change, if the player cannot buy it.
bool Sell(Player &player, const ShopItem &listing, int amount)
{
    const auto purchase = GetPurchase(player, listing, amount);
    if (!purchase || !IsAvailableFor(player, listing) || !purchase->HasGold(player) ||
        !purchase->HasItems(player) || !purchase->HasLevels(player) ||
        !purchase->HasRoom(player.Inventory, player))
        return false;
    if (const auto *cape = player.Equipment.In(EquipmentSlot::Cape); cape && purchase->TradesInEquippedCape)
        player.Equipment.TakeOff(*cape);
    player.Apply(purchase->GetExchange());
    if (listing.RewardType == RewardType::Upgrade) {
        const auto type = UpgradeType(listing.EntityId);
        player.Upgrades.Set(type, player.GetOwnedTierCount(type) + purchase->Amount - 1);
    }
    return true;
}

/// Counts the purchase of bronze armour, which one of the quests requires.
void CountForQuests(Quests &quests, Player &player, const ShopItem &listing, int amount)
{
    if (listing.RewardType != RewardType::Item)
        return;
    const auto &item = ItemDatabase::GetItem(listing.EntityId);
    if (item.Name.starts_with("bronze_") && ItemDatabase::GetItemCategory(item) == ItemCategory::Armours)
        quests.Count(player, QuestFilters::OfType(QuestType::BuyBronzeArmourFromLocalMarket), amount);
}
} // namespace

void AddShopHandlers(GameServer &gameServer, Quests &quests)
{
    gameServer.Handle<PurchaseShopItemMessage>([&](GameServer::Session &session, const auto &request) {
        const auto *listing = FindListing(request.ItemShopId);
        if (listing && Sell(*session.Player, *listing, request.Amount)) {
            gameServer.Send(session, request);
            return CountForQuests(quests, *session.Player, *listing, request.Amount);
        }
        gameServer.Send(session, ErrorMessage{.Error = ErrorType::ShopPurchaseFailed});
    });
}
