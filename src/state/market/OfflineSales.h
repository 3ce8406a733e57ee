#pragma once

#include "engine/Routine.h"
#include "messages/PayloadRecords.h"
#include "state/market/TradingHistory.h"

/// What the player's shop sold while he was away. The gold is in his login data already.
namespace OfflineSales
{
/// One record for each item, with the gold after tax.
std::vector<TradedItemObject> Summarize(const std::vector<ShopListingItem> &listings);
/// One toast after the other.
Routine<> Announce(std::vector<TradedItemObject> sales);
} // namespace OfflineSales
