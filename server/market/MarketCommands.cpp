#include "server/market/MarketCommands.h"

#include "messages/MarketMessages.h"
#include "server/bots/Bots.h"
#include "server/console/Console.h"
#include "server/market/Market.h"

using namespace Arguments;

namespace
{
std::string ListOffers(Market &market, int itemId, bool buying)
{
    std::string list;
    for (const auto &[owner, offer] : market.Find(itemId, buying))
        list += "\n  " + std::to_string(offer->Record.AmountLeft) + " at " +
                std::to_string(offer->Record.Price) + ", " + owner->Username;
    return (buying ? "Buy offers:" : "Sell offers:") + (list.empty() ? " none" : list);
}

std::string PlaceOffer(Bot &bot, std::istream &arguments)
{
    const bool isBuying = ReadChoice<bool>(arguments, {{"buys", true}, {"sells", false}});
    const int itemId = ReadItem(arguments).ItemId;
    const int amount = Read<int>(arguments), price = Read<int>(arguments);
    ReadEnd(arguments);
    return isBuying ? bot.Execute(CreateBuyOfferMessage{.ItemId = itemId, .Amount = amount, .Price = price})
                    : bot.Execute(CreateSellOfferMessage{.ItemId = itemId, .Amount = amount, .Price = price});
}
} // namespace

void AddMarketCommands(Console &console, Bots &bots, Market &market)
{
    console.Add("Market",
                {"market-offer BOT buys|sells ITEM AMOUNT PRICE", "creates an offer to buy or to sell",
                 [&](std::istream &arguments) { return PlaceOffer(bots.Read(arguments), arguments); }});
    console.Add("Market", {"market-book ITEM", "lists all offers for the item", [&](std::istream &arguments) {
                               const int itemId = ReadItem(arguments).ItemId;
                               ReadEnd(arguments);
                               return ListOffers(market, itemId, true) + '\n' +
                                      ListOffers(market, itemId, false);
                           }});
}
