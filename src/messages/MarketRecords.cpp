/*
 * Names the JSON members of the web API's market records and builds the record of a finished
 * trade. The records do not derive from `NetworkMessage`, so `ToJson` and `FromJson` do not accept
 * them.
 */
#include "messages/MarketRecords.h"

#include "base/Record.h"
#include "data/market/MarketOffers.h"
#include "engine/GameTime.h"

// The names are the JSON keys, which is why a price and its amount stay `Key` and `Value`.
MESSAGE_RECORD(ItemVolumeHistory, ItemId, Volume)
MESSAGE_RECORD(GuidePriceResult, ItemId, LowestSellPrice, LowestPriceVolume, HighestBuyPrice,
               HighestPriceVolume, DailyAveragePrice)
MESSAGE_RECORD(PriceWithVolume, Key, Value)
MESSAGE_RECORD(ItemPriceDetails, ItemId, LowestSellPricesWithVolume, HighestBuyPricesWithVolume,
               AveragePrice1Day, AveragePrice7Days, AveragePrice30Days, TradeVolume1Day)
MESSAGE_RECORD(FinalizedTradeRecordResult, IsBuyOffer, UserId, ItemId, TotalItemsProcessedInTrade,
               TotalGoldProcessedInTrade, OfferFullAmount, TradeTimestamp)
MESSAGE_RECORD(PlayerShopObject, PlayerName, ShopItems)

FinalizedTradeRecordResult CreateTradeRecord(const PlayerOffer &offer, const std::string &username)
{
    // Designated initializers must follow the order of the struct's members, so reordering those
    // means reordering these lines. The timestamp is the moment of this call, so call it when the
    // trade is completed and not later. `UserId` receives the player's name.
    return {.IsBuyOffer = offer.IsBuyOffer,
            .UserId = username,
            .ItemId = offer.Record.ItemId,
            .TotalItemsProcessedInTrade = offer.Record.TotalPurchasedItems,
            .TotalGoldProcessedInTrade = offer.Record.AllGoldProcessedInTrade,
            .OfferFullAmount = offer.Record.OriginalFullAmount,
            .TradeTimestamp = GameTime::Now()};
}
