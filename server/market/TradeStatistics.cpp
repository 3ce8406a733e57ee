#include "server/market/TradeStatistics.h"

#include <cmath>

#include "base/NumericExtensions.h"
#include "data/items/ItemDatabase.h"
#include "engine/GameTime.h"
#include "server/market/MarketBots.h"

namespace
{
constexpr int DaysOfHistory = 30;

DateTime DaysAgo(int days)
{
    return GameTime::Now() - std::chrono::days(days);
}
} // namespace

void TradeStatistics::Add(int itemId, std::int64_t items, std::int64_t gold)
{
    auto *hours = ByItem.Find(itemId);
    if (!hours)
        hours = &ByItem.Add(itemId, {});
    std::erase_if(*hours, [](const TradeSum &hour) { return hour.Hour <= DaysAgo(DaysOfHistory); });

    const auto now = GameTime::Now();
    const auto thisHour = now - TimeSpan(now.Ticks() % TimeSpan(std::chrono::hours(1)).count());
    if (hours->empty() || hours->back().Hour != thisHour)
        hours->push_back({.Hour = thisHour});
    hours->back().Items += items;
    hours->back().Gold += gold;
}

std::int64_t TradeStatistics::CountItemsInLastDays(int itemId, int days) const
{
    return Sum(itemId, days).Items;
}

int TradeStatistics::GetAveragePrice(int itemId, int days) const
{
    const auto sum = Sum(itemId, days);
    if (sum.Items == 0)
        return GetAskingPrice(ItemDatabase::GetItem(itemId));
    return NumericExtensions::RoundToInt(double(sum.Gold) / double(sum.Items));
}

TradeSum TradeStatistics::Sum(int itemId, int days) const
{
    TradeSum sum;
    if (const auto *hours = ByItem.Find(itemId))
        for (const auto &hour : *hours)
            if (hour.Hour > DaysAgo(days)) {
                sum.Items += hour.Items;
                sum.Gold += hour.Gold;
            }
    return sum;
}
