#pragma once

#include <string>

#include "data/Enums.h"

/// An offer on the player market, as client and server send it over the network.
struct MarketOfferNetwork {
    std::string Id;
    MarketOfferStatus Status{};
    int ItemId = 0;
    int Price = 0; ///< gold per item
    int OriginalFullAmount = 0;
    int AmountLeft = 0;
    int TotalPurchasedItems = 0;
    int ClaimableItems = 0;
    int ReimbursedGold = 0;
    int AllGoldProcessedInTrade = 0;
};
