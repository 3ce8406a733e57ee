#pragma once

class Bots;
class Market;
class Players;
struct Item;

/// What they ask for a piece in their standing offers: more than the game shop ever pays, or their stock
/// could be turned into gold.
int GetAskingPrice(const Item &item);
/// The dearest offer of a player's that one of them takes. For what others sell, too, it is as dear as
/// theirs.
int GetMaxPrice(const Item &item);

/// Purses and goods for their trade.
void StockMarketBots(Bots &bots);
/// Several keep offers for what a beginner gathers and needs. One buys and sells anything.
void AddMarketBots(Bots &bots, Market &market, Players &players);
