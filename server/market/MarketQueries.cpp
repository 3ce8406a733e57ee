#include "server/market/MarketQueries.h"

#include <algorithm>
#include <map>

#include "server/WebApi.h"
#include "server/market/Market.h"
#include "server/market/MarketBots.h"

namespace
{
/// The merchant bot trades any amount of an item, but the client displays a number.
constexpr float MerchantsAmount = 10'000;

/// Returns the price of each open offer (`Key`) with the total amount at that price (`Value`), best price
/// first. Includes the bots' price, for which the merchant bot trades any amount.
std::vector<PriceWithVolume> GetPrices(Market &market, const Item &item, bool buying)
{
    std::map<int, float> amounts{{buying ? GetBuyPrice(item) : GetAskingPrice(item), MerchantsAmount}};
    for (const auto &[owner, offer] : market.Find(item.ItemId, buying))
        amounts[offer->Record.Price] += float(offer->Record.AmountLeft);

    std::vector<PriceWithVolume> prices;
    for (const auto &[price, amount] : amounts)
        prices.push_back({price, amount});
    if (buying)
        std::ranges::reverse(prices);
    return prices;
}

std::optional<GuidePriceResult> GetLatestPrices(Market &market, int itemId)
{
    const auto *item = ItemDatabase::FindItem(itemId);
    if (!item)
        return std::nullopt;
    const auto selling = GetPrices(market, *item, false).front();
    const auto buying = GetPrices(market, *item, true).front();
    return GuidePriceResult{.ItemId = itemId,
                            .LowestSellPrice = selling.Key,
                            .LowestPriceVolume = selling.Value,
                            .HighestBuyPrice = buying.Key,
                            .HighestPriceVolume = buying.Value,
                            .DailyAveragePrice = market.Sums().GetAveragePrice(itemId, 1)};
}

std::optional<ItemPriceDetails> GetDetails(Market &market, int itemId)
{
    const auto *item = ItemDatabase::FindItem(itemId);
    if (!item)
        return std::nullopt;
    const auto &sums = market.Sums();
    return ItemPriceDetails{.ItemId = itemId,
                            .LowestSellPricesWithVolume = GetPrices(market, *item, false),
                            .HighestBuyPricesWithVolume = GetPrices(market, *item, true),
                            .AveragePrice1Day = sums.GetAveragePrice(itemId, 1),
                            .AveragePrice7Days = sums.GetAveragePrice(itemId, 7),
                            .AveragePrice30Days = sums.GetAveragePrice(itemId, 30),
                            .TradeVolume1Day = sums.CountItemsInLastDays(itemId, 1)};
}

/// Returns the items that were traded in the last day, most traded first.
std::vector<ItemVolumeHistory> GetTopItems(const TradeStatistics &sums, int limit)
{
    std::vector<ItemVolumeHistory> top;
    for (const auto &[itemId, hours] : sums.ByItem)
        if (const auto volume = sums.CountItemsInLastDays(itemId, 1); volume > 0)
            top.push_back({.ItemId = itemId, .Volume = float(volume)});
    std::ranges::stable_sort(top, std::greater(), &ItemVolumeHistory::Volume);
    top.resize(std::min(top.size(), size_t(std::max(limit, 0))));
    return top;
}
} // namespace

void AddMarketQueries(WebApi &api, Market &market, Players &players)
{
    api.AddQuery("/PlayerMarket/items/prices/latest/{item}",
                 [&](const WebQuery &query) { return GetLatestPrices(market, query.Get<int>("item")); });
    api.AddQuery("/PlayerMarket/items/prices/latest/comprehensive/{item}",
                 [&](const WebQuery &query) { return GetDetails(market, query.Get<int>("item")); });
    api.AddQuery("/PlayerMarket/items/volume/history", [&](const WebQuery &query) {
        return std::optional(GetTopItems(market.Sums(), query.GetOr("limit", 9)));
    });
    api.AddQuery("/PlayerMarket/player/recent/{player}", [&](const WebQuery &query) {
        const auto *player = players.Find(query.Get("player"));
        return player ? std::optional(player->Trades) : std::nullopt;
    });
}
