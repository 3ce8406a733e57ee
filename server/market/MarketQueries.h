#pragma once

class Market;
class Players;
class WebApi;

/// Adds the web API's routes for market prices and trades.
void AddMarketQueries(WebApi &api, Market &market, Players &players);
