#pragma once

#include "base/Subscriptions.h"
#include "server/account/SignIn.h"
#include "server/bots/Bots.h"
#include "server/market/Market.h"

/// The players' own shops, which sell to others whether they are there or not.
class PlayerShops
{
public:
    PlayerShops(Players &players, GameServer &gameServer, SignIn &signIn, WebApi &api, Market &market);

    /// One of the companions has a shop from the beginning.
    static void AddSampleShop(Bots &bots);

private:
    void List(const GameServer::Session &session, const AddItemToPlayerShopMessage &request);
    void TakeBack(const GameServer::Session &session, const RemovePlayerShopItemMessage &request);
    void Buy(const GameServer::Session &session, const PurchasePlayerShopItemMessage &request);
    bool Sell(Player &seller, Player &buyer, const PurchasePlayerShopItemMessage &request);
    /// After the seller was told of it.
    void ForgetOnceRead(Player &seller, const ShopListingItem &sale);

    Players &players;
    GameServer &gameServer;
    Market &market;
    Subscriptions subscriptions;
};
