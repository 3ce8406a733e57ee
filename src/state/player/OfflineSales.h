#pragma once

#include "base/Guid.h"
#include "engine/Routine.h"
#include "messages/PayloadRecords.h"

/// One item that the player has bought or sold in a player's shop.
struct TradedItemObject {
    Guid UniqueId;
    int ItemId = 0;
    std::int64_t Amount = 0;
    int Price = 0; ///< of one piece
    std::int64_t Gold = 0;
    bool IsSold = false;
    DateTime Timestamp; ///< in local time
};

/// What the player's shop sold while he was away. The gold is in his login data already.
namespace OfflineSales
{
/// One record for each item, with the gold after tax.
std::vector<TradedItemObject> Summarize(const std::vector<ShopListingItem> &listings);
/// One toast after the other.
Routine<> Announce(std::vector<TradedItemObject> sales);
} // namespace OfflineSales
