#pragma once

#include <cstdint>
#include <vector>

#include "base/DateTime.h"
#include "base/OrderedMap.h"

/// The number of traded items of one type and their total price, within an hour or a longer time.
struct TradeSum {
    DateTime Hour; ///< start of the hour; not set for a sum of several days
    std::int64_t Items = 0;
    std::int64_t Gold = 0; ///< before tax
};

/// The trades of the last 30 days as hourly sums, from which average prices and volumes are calculated.
struct TradeStatistics {
    OrderedMap<int, std::vector<TradeSum>> ByItem; ///< by item ID; one sum for each hour, oldest first

    void Add(int itemId, std::int64_t items, std::int64_t gold);
    /// Returns how many items were traded in the last `days` days.
    std::int64_t CountItemsInLastDays(int itemId, int days) const;
    /// Returns the average price of one item. Returns the price at which bots sell it if it was not traded.
    int GetAveragePrice(int itemId, int days) const;

private:
    TradeSum Sum(int itemId, int days) const;
};
