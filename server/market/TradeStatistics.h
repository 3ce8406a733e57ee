#pragma once

#include <cstdint>
#include <vector>

#include "base/DateTime.h"
#include "base/OrderedMap.h"

/// The trades of one item within one hour.
struct TradedHour {
    DateTime Hour; ///< start of the hour
    std::int64_t Items = 0;
    std::int64_t Gold = 0; ///< before tax
};

/// The trades of the last 30 days as hourly sums, from which average prices and volumes are calculated.
struct TradeStatistics {
    OrderedMap<int, std::vector<TradedHour>> ByItem; ///< by item ID, oldest hour first

    void Add(int itemId, std::int64_t items, std::int64_t gold);
    /// Returns how many items were traded in the last `days` days.
    std::int64_t CountItems(int itemId, int days) const;
    /// Returns the average price of one item. Returns the item's base value if it was not traded.
    int GetAveragePrice(int itemId, int days) const;

private:
    TradedHour Sum(int itemId, int days) const;
};
