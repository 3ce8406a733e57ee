#pragma once

class Market;
class Players;
class WebApi;

/// Answers on the web what the market's offers and trades come to.
void AddMarketQueries(WebApi &api, Market &market, Players &players);
