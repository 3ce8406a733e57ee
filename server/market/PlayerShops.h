#pragma once

#include "base/Subscriptions.h"
#include "server/account/SignIn.h"
#include "server/bots/Bots.h"
#include "server/market/Market.h"

/// The players' own shops. They also sell while their owners are offline.
class PlayerShops
{
public:
    PlayerShops(Players &players, GameServer &gameServer, SignIn &signIn, WebApi &api, Market &market);

    /// Fills the shop of one of the bots. Replaces what is left in it.
    static void AddSampleShop(Bots &bots);

private:
    void List(const GameServer::Session &session, const AddItemToPlayerShopMessage &request);
    void Unlist(const GameServer::Session &session, const RemovePlayerShopItemMessage &request);
    void Buy(const GameServer::Session &session, const PurchasePlayerShopItemMessage &request);
    bool Sell(Player &seller, Player &buyer, const PurchasePlayerShopItemMessage &request);
    /// Removes the sale from `Player::SoldWhileAway` once the seller's client has received the notification.
    void RemoveOnceDelivered(Player &seller, const ShopListingItem &sale);

    Players &players;
    GameServer &gameServer;
    Market &market;
    Subscriptions subscriptions;
};
