#pragma once

#include "engine/Routine.h"
#include "messages/PayloadRecords.h"
#include "state/market/TradingHistory.h"

/// Reports what the player's shop has sold while the player was offline. The login data already includes the
/// gold.
namespace OfflineSales
{
/// Returns one record per item, with the gold after tax.
std::vector<TradedItemObject> Summarize(const std::vector<ShopListingItem> &listings);
/// Shows one toast for each record, one after another.
Routine<> Announce(std::vector<TradedItemObject> sales);
} // namespace OfflineSales
