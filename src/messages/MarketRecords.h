#pragma once

#include <string>
#include <vector>

#include "base/DateTime.h"
#include "messages/PayloadRecords.h"

struct PlayerOffer;

/// Responses of the web API about the player market and the players' shops.

/// One of the most traded items, with the amount that players have traded.
struct ItemVolumeHistory {
    int ItemId = 0;
    float Volume = 0;
};

/// The current prices of an item. A price of 0 means that there is no offer.
struct GuidePriceResult {
    int ItemId = 0;
    int LowestSellPrice = 0;
    float LowestPriceVolume = 0;
    int HighestBuyPrice = 0;
    float HighestPriceVolume = 0;
    int DailyAveragePrice = 0;
};

/// A price per item (`Key`), and the amount that is offered or requested at that price (`Value`).
struct PriceWithVolume {
    int Key = 0;
    float Value = 0;
};

struct ItemPriceDetails {
    int ItemId = 0;
    std::vector<PriceWithVolume> LowestSellPricesWithVolume;
    std::vector<PriceWithVolume> HighestBuyPricesWithVolume;
    int AveragePrice1Day = 0;
    int AveragePrice7Days = 0;
    int AveragePrice30Days = 0;
    std::int64_t TradeVolume1Day = 0;
};

/// A finished offer that the player has collected.
struct FinalizedTradeRecordResult {
    bool IsBuyOffer = false;
    std::string UserId;
    int ItemId = 0;
    int TotalItemsProcessedInTrade = 0;
    int TotalGoldProcessedInTrade = 0;
    int OfferFullAmount = 0;
    DateTime TradeTimestamp;
};
/// Creates the record for an offer that is finished now.
FinalizedTradeRecordResult CreateTradeRecord(const PlayerOffer &offer, const std::string &username);

struct PlayerShopObject {
    std::string PlayerName;
    std::vector<ShopListingItem> ShopItems;
};
