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
    return (buying ? "Wanted:" : "For sale:") + (list.empty() ? " nothing" : list);
}

std::string PlaceOffer(Bot &bot, std::istream &words)
{
    const bool buys = ReadChoice<bool>(words, {{"buys", true}, {"sells", false}});
    const int itemId = ReadItem(words).ItemId;
    const int amount = Read<int>(words), price = Read<int>(words);
    ReadEnd(words);
    return buys ? bot.Execute(CreateBuyOfferMessage{.ItemId = itemId, .Amount = amount, .Price = price})
                : bot.Execute(CreateSellOfferMessage{.ItemId = itemId, .Amount = amount, .Price = price});
}
} // namespace

void AddMarketCommands(Console &console, Bots &bots, Market &market)
{
    console.Add("Market", {"market-offer COMPANION buys|sells ITEM AMOUNT PRICE",
                           "lets a companion offer to buy or to sell",
                           [&](std::istream &words) { return PlaceOffer(bots.Read(words), words); }});
    console.Add("Market", {"market-book ITEM", "who buys and who sells it", [&](std::istream &words) {
                               const int itemId = ReadItem(words).ItemId;
                               ReadEnd(words);
                               return ListOffers(market, itemId, true) + '\n' +
                                      ListOffers(market, itemId, false);
                           }});
}
