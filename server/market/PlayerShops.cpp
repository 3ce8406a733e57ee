#include "server/market/PlayerShops.h"

#include <algorithm>

#include "data/inventory/InventoryLimits.h"
#include "data/items/ItemUse.h"
#include "data/market/TradeRules.h"
#include "data/settings/SettingsDatabase.h"
#include "messages/MarketMessages.h"
#include "server/SampleData.h"

using ItemDatabase::GOLD_ITEM_ID;

namespace
{
using Shop = std::vector<ShopListingItem>;

auto FindIn(Shop &shop, int itemId)
{
    return std::ranges::find(shop, itemId, &ShopListingItem::ItemId);
}

bool MayList(Player &player, const ShopListingItem &listing)
{
    const auto *item = ItemDatabase::FindItem(listing.ItemId);
    return player.IsVerified && item && TradeRules::IsTradeable(*item) &&
           ItemUse::MayBeGivenAway(*item, player.Created) && listing.Amount > 0 && listing.Price > 0 &&
           player.GetItemAmount(listing.ItemId) >= listing.Amount &&
           std::ssize(player.Shop) < SettingsDatabase::SharedSettings().MaxPlayerShopSlots &&
           FindIn(player.Shop, listing.ItemId) == player.Shop.end();
}

/// Combines sales of the same item at the same price if there are more than 100 sales, to limit the size of
/// the sign-in message.
void CombineSales(std::vector<ShopListingItem> &sales)
{
    constexpr size_t maxSales = 100;
    if (sales.size() <= maxSales)
        return;
    for (const auto &sale : std::exchange(sales, {})) {
        const auto existing = std::ranges::find_if(sales, [&](const ShopListingItem &other) {
            return other.ItemId == sale.ItemId && other.Price == sale.Price;
        });
        if (existing == sales.end())
            sales.push_back(sale);
        else
            existing->Amount += sale.Amount;
    }
}
} // namespace

PlayerShops::PlayerShops(Players &players, GameServer &gameServer, SignIn &signIn, WebApi &api,
                         Market &market)
    : players(players), gameServer(gameServer), market(market)
{
    gameServer.Handle<AddItemToPlayerShopMessage>(
        [this](auto &session, const auto &request) { List(session, request); });
    gameServer.Handle<RemovePlayerShopItemMessage>(
        [this](auto &session, const auto &request) { Unlist(session, request); });
    gameServer.Handle<PurchasePlayerShopItemMessage>(
        [this](auto &session, const auto &request) { Buy(session, request); });
    subscriptions.Subscribe(signIn.OnSigningIn, [](Player &player, LoginDataMessage &snapshot) {
        snapshot.ItemsSoldOffline = player.SoldWhileAway;
        CombineSales(snapshot.ItemsSoldOffline);
    });
    subscriptions.Subscribe(signIn.OnSignedIn, [this](Player &player) {
        if (player.SoldWhileAway.empty())
            return;
        this->gameServer.WhenDelivered(player, [&player, delivered = std::ssize(player.SoldWhileAway)] {
            auto &sales = player.SoldWhileAway; // newer ones are at the end
            sales.erase(sales.begin(), sales.begin() + std::min(delivered, std::ssize(sales)));
        });
    });
    api.AddQuery("/PlayerMarket/shops/{player}", [&](const WebQuery &query) {
        const auto *player = players.Find(query.Get("player"));
        return player ? std::optional(PlayerShopObject{player->Username, player->Shop}) : std::nullopt;
    });
}

void PlayerShops::AddSampleShop(Bots &bots)
{
    const auto listing = [](const char *name, int amount, int price) {
        return ShopListingItem{SampleData::ItemNamed(name).ItemId, amount, price};
    };
    bots[BotName::Sunniva].Player.Shop = {listing("patron_seal", 2, 330'000), listing("copper_ore", 500, 8),
                                          listing("bronze_arrow", 1000, 4), listing("woodsman_loaf", 40, 95)};
}

void PlayerShops::List(const GameServer::Session &session, const AddItemToPlayerShopMessage &request)
{
    auto &player = *session.Player;
    const auto &listing = request.ListedItem;
    if (player.GameMode == GameMode::Ironman)
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::IronmenCantDoThis});
    if (!MayList(player, listing))
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    player.RemoveItem(listing.ItemId, listing.Amount);
    player.Shop.push_back(listing);
    gameServer.Send(session, request);
    market.OnItemListed(player);
}

void PlayerShops::Unlist(const GameServer::Session &session, const RemovePlayerShopItemMessage &request)
{
    auto &player = *session.Player;
    const auto listing = FindIn(player.Shop, request.ItemId);
    if (listing == player.Shop.end())
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    if (!player.AddItem(listing->ItemId, listing->Amount))
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::InventoryTooFull});
    player.Shop.erase(listing);
    gameServer.Send(session, request);
}

void PlayerShops::Buy(const GameServer::Session &session, const PurchasePlayerShopItemMessage &request)
{
    auto &buyer = *session.Player;
    auto *seller = players.Find(request.ShopOwnerName);
    const auto cost = std::int64_t(request.ItemAmount) * request.ItemPrice;
    if (buyer.GameMode == GameMode::Ironman)
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::IronmenCantDoThis});
    if (!seller || seller == &buyer || !buyer.IsVerified || request.ItemAmount < 1 || buyer.Gold < cost)
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    const bool isSold = Sell(*seller, buyer, request);
    gameServer.Send(session, PurchasePlayerShopItemResponseMessage{.Success = isSold,
                                                                   .ItemId = request.ItemId,
                                                                   .ItemAmount = request.ItemAmount,
                                                                   .Price = request.ItemPrice,
                                                                   .ShopOwnerName = seller->Username});
    if (isSold)
        market.OnTraded(buyer, *seller, cost, cost);
}

/// Sells the item. Returns false if it is no longer for sale at this price or in this amount, or if the buyer
/// or the seller has no space for what they get.
bool PlayerShops::Sell(Player &seller, Player &buyer, const PurchasePlayerShopItemMessage &request)
{
    const int itemId = request.ItemId, amount = request.ItemAmount, price = request.ItemPrice;
    const auto listing = FindIn(seller.Shop, itemId);
    const auto cost = std::int64_t(amount) * price;
    const auto goldAfterTax = TradeRules::GoldAfterTax(cost);
    if (listing == seller.Shop.end() || listing->Price != price || listing->Amount < amount ||
        !seller.CanAddItem(GOLD_ITEM_ID, goldAfterTax) ||
        !buyer.AddItem(TradeRules::GetReceivedItemId(itemId), amount))
        return false;
    buyer.Gold -= cost;
    seller.Gold += goldAfterTax;
    market.CountTax(cost - goldAfterTax);
    listing->Amount -= amount;
    if (listing->Amount == 0)
        seller.Shop.erase(listing);
    gameServer.Notify(seller, PlayerShopItemGotPurchasedMessage{.ItemId = itemId,
                                                                .ItemAmount = amount,
                                                                .Price = price,
                                                                .PurchasingPlayerName = buyer.Username});
    seller.SoldWhileAway.push_back({itemId, amount, price});
    RemoveOnceDelivered(seller, seller.SoldWhileAway.back());
    return true;
}

void PlayerShops::RemoveOnceDelivered(Player &seller, const ShopListingItem &sale)
{
    gameServer.WhenDelivered(seller, [&seller, sale] {
        auto &sales = seller.SoldWhileAway;
        const auto found = std::ranges::find_if(sales, [&](const ShopListingItem &other) {
            return other.ItemId == sale.ItemId && other.Amount == sale.Amount && other.Price == sale.Price;
        });
        if (found != sales.end())
            sales.erase(found);
    });
}
