#pragma once

class Bots;
class Market;
class Players;
struct Item;

/// Returns the price at which bots offer to buy the item. The asking price is less than 20 % higher, so that
/// the client does not warn of it on a day on which bots have only bought the item.
int GetBuyPrice(const Item &item);
/// Returns the price for one item in the bots' sell offers. It is higher than what the game shop pays,
/// because players could otherwise turn the bots' items into gold.
int GetAskingPrice(const Item &item);
/// Returns the highest price at which a bot buys an item from a player. For an item that bots also sell, this
/// is the price in their own sell offers.
int GetMaxPrice(const Item &item);

/// Gives the bots gold and items for trading.
void StockMarketBots(Bots &bots);
/// Makes bots trade on the market. Several bots offer to buy and sell what new players gather and need. One
/// more bot, the merchant, accepts players' offers for any item.
void AddMarketBotActions(Bots &bots, Market &market, Players &players);
