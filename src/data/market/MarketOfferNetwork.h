#pragma once

#include <string>

#include "data/Enums.h"

/// An offer on the player market, as it travels inside messages.
struct MarketOfferNetwork {
    std::string Id;
    MarketOfferStatus Status{};
    int ItemId = 0;
    int Price = 0; ///< of one item
    int OriginalFullAmount = 0;
    int AmountLeft = 0;
    int TotalPurchasedItems = 0;
    int ClaimableItems = 0;
    int ReimbursedGold = 0;
    int AllGoldProcessedInTrade = 0;
};
