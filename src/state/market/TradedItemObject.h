#pragma once

#include "base/DateTime.h"
#include "base/Guid.h"

/// One item that the player has bought or sold in a player's shop.
struct TradedItemObject {
    Guid UniqueId;
    int ItemId = 0;
    std::int64_t Amount = 0;
    int Price = 0; ///< of one piece; 0 for what he has bought
    std::int64_t Gold = 0;
    bool IsSold = false;
    DateTime Timestamp; ///< in local time
};
