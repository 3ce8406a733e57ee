#include "base/NumericExtensions.h"

#include <gtest/gtest.h>

#include <limits>

#include "base/NumberFormat.h"
#include "base/Random.h"

using namespace NumericExtensions;

TEST(NumericExtensions, ShortensAmounts)
{
    const std::pair<Decimal, const char *> cases[] = {
        {0, "0"},
        {999, "999"},
        {-999, "-999"},
        {1000, "1K"},
        {1050, "1K"},
        {1100, "1.1K"},
        {1234, "1.2K"},
        {1999, "1.9K"},
        {999'999, "999.9K"},
        {1'000'000, "1M"},
        {-1550, "-1.6K"},
        {2'147'483'647, "2.1B"},
        {Decimal(99.5), "99.5"},
        {123'456'789'012'345, "123456.7B"},
    };
    for (const auto &[amount, text] : cases)
        EXPECT_EQ(DecimalExtensions::ToKMB(amount), text);
    EXPECT_EQ(ToKMB(-1550), "-1.6K");
    EXPECT_EQ(ToKMB(0.1f), "0.1");
}

TEST(NumericExtensions, ShortAmountsUseTheDevicesSeparators)
{
    NumberFormat::SetSeparators({",", "."});
    EXPECT_EQ(ToKMB(1234), "1,2K");
    EXPECT_EQ(ToKMB(99.5f), "99.5");
    NumberFormat::SetSeparators({});
}

TEST(NumericExtensions, RoundsHalvesToEven)
{
    EXPECT_EQ(SafeRoundToOneDecimal(2.25f), 2.2f);
    EXPECT_EQ(SafeRoundToOneDecimal(3.75f), 3.8f);
    EXPECT_EQ(SafeRoundToOneDecimal(2.35f), 2.3f);
    EXPECT_EQ(SafeRoundToOneDecimal(2.45f), 2.5f);

    const struct {
        int value;
        float percentage;
        int result;
    } cases[] = {{15, 10, 16}, {110, 15, 126}, {3, 50, 4}, {5, 50, 8}, {25, 10, 28}, {7, 0, 7}, {10, -25, 8}};
    for (const auto &[value, percentage, result] : cases)
        EXPECT_EQ(MultiplyByPercentage(value, percentage), result) << value << " and " << percentage << " %";
}

TEST(NumericExtensions, MultipliesEachNumberTypeByPercentages)
{
    EXPECT_EQ(MultiplyByPercentage(10.0f, 15.0f), 11.5f);
    EXPECT_EQ(MultiplyByPercentage(7.25f, 0.0f), 7.25f);
    EXPECT_EQ(MultiplyByPercentage(7.25, 1.0), 7.3225);
    EXPECT_EQ(MultiplyByPercentage(Decimal(7), Decimal(1.5)).ToText(), "7.105");
    EXPECT_EQ(MultiplyByNegativePercentage(7.25f, 0), 7.2f);
    EXPECT_EQ(MultiplyByNegativePercentage(19, 10), 17);
}

TEST(NumericExtensions, ClampsToTheRangeOfInt)
{
    EXPECT_EQ(MultiplyByPercentage(std::numeric_limits<int>::max(), 50), std::numeric_limits<int>::max());
    EXPECT_EQ(ToInt(-1e300), std::numeric_limits<int>::min());
    EXPECT_EQ(ToInt(std::nan("")), 0);
    EXPECT_EQ(ToInt(-2.9), -2);
    EXPECT_EQ(RoundToInt(-2.5), -2);
}

TEST(NumericExtensions, WritesIntegerFormat)
{
    EXPECT_EQ(ToStringIntegerFormat(-5), "-5");
    EXPECT_EQ(ToStringIntegerFormat(2'000'000.0f), "2000000");
    EXPECT_EQ(ToStringIntegerFormat(12.5f), "125");
    EXPECT_EQ(ToStringIntegerFormat(3e9f), "");
}

TEST(NumericExtensions, PercentageHitsCompareWithTheRoll)
{
    struct Scripted : Random {
        int Next(int min, int max) override
        {
            EXPECT_EQ(min, 0);
            EXPECT_EQ(max, 100);
            return 42;
        }
    } random;
    EXPECT_FALSE(RandomPercentageHit(42, random));
    EXPECT_TRUE(RandomPercentageHit(43, random));
}
