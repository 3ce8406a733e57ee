#include "data/holiday/HolidayEventRules.h"

#include <gtest/gtest.h>

using namespace HolidayEventRules;

namespace
{
/// An event whose milestones require 0, 1, 3 and 9 billion units of event currency. The other two numbers of
/// each milestone are its hourly loss of currency and its experience boost.
HolidayEventInfo Event(double rate = 0.29)
{
    return {.CurrencyGivenForMillionGold = rate,
            .Milestones = {{0, 0, 0}, {1e9, 10, 1}, {3e9, 20, 2}, {9e9, 30, 3}}};
}
} // namespace

TEST(HolidayEventRules, RoundPurchasesDownToWholeUnits)
{
    EXPECT_EQ(ConvertGoldToWholeUnits(Event(), 100'000), 29'000); // `double` would give 28,999
    EXPECT_EQ(ConvertGoldToWholeUnits(Event(0.0001), 1'000'000), 100);
    EXPECT_EQ(ConvertGoldToWholeUnits(Event(0.000017), 100'000), 1);
    EXPECT_EQ(ConvertGoldToWholeUnits(Event(0.000001), 100'000), 0);
    EXPECT_EQ(ConvertGoldToWholeUnits(Event(1), 2'147'483'647), 2'147'483'647);
    EXPECT_EQ(ConvertGoldToWholeUnits(Event(1.1), 2'147'483'647), std::nullopt);
}

TEST(HolidayEventRules, ReduceTheSupplyFasterAfterTheEnd)
{
    const struct {
        double Supply, While, After;
    } cases[] = {{0, 0, 0}, {1e9 - 1, 0, 0}, {1e9, 10, 5e7}, {3e9, 20, 5e7}, {9e9, 30, 9e7}};
    for (const auto &[supply, running, ended] : cases) {
        EXPECT_EQ(GetHourlyConsumption(Event(), supply, false), running) << supply;
        EXPECT_EQ(GetHourlyConsumption(Event(), supply, true), ended) << supply;
    }
    const HolidayEventInfo small{.Milestones = {{0, 0, 0}, {100, 200, 1}}};
    for (const bool hasEnded : {false, true})
        EXPECT_EQ(GetHourlyConsumption(small, 150, hasEnded), 150) << "no more than there is";
}

TEST(HolidayEventRules, MilestonesAreEqualStepsOfProgress)
{
    for (const auto &[supply, progress] :
         {std::pair(-1.0, 0.0), {0, 0}, {5e8, 0.5 / 3}, {1e9, 1.0 / 3}, {2e9, 0.5}, {9e9, 1}, {1e12, 1}})
        EXPECT_DOUBLE_EQ(GetProgress(Event(), supply), progress) << supply;
}
