#pragma once

#include "server/ServerCore.h"
#include "server/market/MarketBots.h"
#include "server/market/MarketCommands.h"
#include "server/market/MarketQueries.h"
#include "server/market/PlayerShops.h"
#include "server/market/Sending.h"
#include "server/market/TradeCommands.h"

struct MarketFeature {
    explicit MarketFeature(ServerCore &server)
        : Market(server.World, server.Players, server.GameServer),
          PlayerShops(server.Players, server.GameServer, server.SignIn, server.WebApi, Market)
    {
        AddMarketQueries(server.WebApi, Market, server.Players);
        AddSendingHandlers(server.GameServer, server.Players, server.Bots);
        AddMarketCommands(server.Console, server.Bots, Market);
        AddTradeCommands(server.Console, server.Bots);
        server.World.AddOnce("market goods", [&] { StockMarketBots(server.Bots); });
        server.World.AddOnce("sample shop", [&] { PlayerShops::AddSampleShop(server.Bots); });
        server.Bots.AddHabit("market", 3600, [&] { PlayerShops::AddSampleShop(server.Bots); });
        AddMarketBotActions(server.Bots, Market, server.Players);
    }

    ::Market Market;
    ::PlayerShops PlayerShops;
};
