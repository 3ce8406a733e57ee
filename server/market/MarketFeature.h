#pragma once

#include "server/ServerCore.h"
#include "server/market/MarketCommands.h"
#include "server/market/MarketCompanions.h"
#include "server/market/MarketQueries.h"
#include "server/market/PlayerShops.h"
#include "server/market/Sending.h"
#include "server/market/TradeCommands.h"

struct MarketFeature {
    explicit MarketFeature(ServerCore &server)
        : Market(server.World, server.Players, server.GameServer),
          PlayerShops(server.Players, server.GameServer, server.SignIn, server.WebApi, Market)
    {
        ServeMarketQueries(server.WebApi, Market, server.Players);
        ServeSending(server.GameServer, server.Players, server.Companions);
        AddMarketCommands(server.Console, server.Companions, Market);
        AddTradeCommands(server.Console, server.Companions);
        server.World.AddOnce("market goods", [&] { StockCompanionsForMarket(server.Companions); });
        server.World.AddOnce("sample shop", [&] { PlayerShops::AddSampleShop(server.Companions); });
        TeachMarket(server.Companions, Market, server.Players);
    }

    ::Market Market;
    ::PlayerShops PlayerShops;
};
