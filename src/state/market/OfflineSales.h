#pragma once

#include "engine/Routine.h"
#include "messages/PayloadRecords.h"
#include "state/market/TradingHistory.h"

/// Shows what other players have bought in the player's shop while the player was offline. The gold is
/// already in the login data.
namespace OfflineSales
{
/// Returns one entry for each sold item, with the gold after tax.
std::vector<TradedItemObject> Summarize(const std::vector<ShopListingItem> &listings);
/// Shows a toast for each entry, one after another.
Routine<> ShowToasts(std::vector<TradedItemObject> sales);
} // namespace OfflineSales
