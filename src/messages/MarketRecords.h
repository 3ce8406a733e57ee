#pragma once

#include <string>
#include <vector>

#include "base/DateTime.h"
#include "messages/PayloadRecords.h"

struct OwnOffer;

/// What the web API tells of the player market and of the players' shops.

/// One of the items that are traded the most.
struct ItemVolumeHistory {
    int ItemId = 0;
    float Volume = 0;
};

/// What an item goes for right now. A price of 0 means that there is none.
struct GuidePriceResult {
    int ItemId = 0;
    int LowestSellPrice = 0;
    float LowestPriceVolume = 0;
    int HighestBuyPrice = 0;
    float HighestPriceVolume = 0;
    int DailyAveragePrice = 0;
};

/// A unit price, and how much is offered or wanted at it.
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

/// An offer that came to its end and was collected.
struct FinalizedTradeRecordResult {
    bool IsBuyOffer = false;
    std::string UserId;
    int ItemId = 0;
    int TotalItemsProcessedInTrade = 0;
    int TotalGoldProcessedInTrade = 0;
    int OfferFullAmount = 0;
    DateTime TradeTimestamp;
};
/// The record of an offer that comes to its end now.
FinalizedTradeRecordResult RecordOfTrade(const OwnOffer &offer, const std::string &username);

struct PlayerShopObject {
    std::string PlayerName;
    std::vector<ShopListingItem> ShopItems;
};
