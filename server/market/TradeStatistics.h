#pragma once

#include <cstdint>
#include <vector>

#include "base/DateTime.h"
#include "base/OrderedMap.h"

/// What has been traded of one item within one hour.
struct TradedHour {
    DateTime Hour; ///< its beginning
    std::int64_t Items = 0;
    std::int64_t Gold = 0; ///< before tax
};

/// The trade of the last thirty days, from which averages and volumes follow. Single trades are forgotten.
struct TradeStatistics {
    OrderedMap<int, std::vector<TradedHour>> ByItem; ///< the oldest hour first

    void Add(int itemId, std::int64_t items, std::int64_t gold);
    /// Of the last so many days.
    std::int64_t CountItems(int itemId, int days) const;
    /// Each piece counts alike. The item's value where nothing was traded.
    int GetAveragePrice(int itemId, int days) const;

private:
    TradedHour Sum(int itemId, int days) const;
};
