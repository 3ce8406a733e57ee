#include "base/NumberFormat.h"

#include <gtest/gtest.h>

TEST(NumberFormat, WritesForTheDevice)
{
    NumberFormat::SetSigns({",", "\u202f"});
    EXPECT_EQ(NumberFormat::Grouped(999), "999");
    EXPECT_EQ(NumberFormat::Grouped(-999), "-999");
    EXPECT_EQ(NumberFormat::Grouped(-1234567), "-1\u202f234\u202f567");
    EXPECT_EQ(NumberFormat::Grouped(1234.25, 1), "1\u202f234,3");
    EXPECT_EQ(NumberFormat::Grouped(12.0f, 1), "12,0");
    EXPECT_EQ(NumberFormat::Grouped(12.5f), "13");
    EXPECT_EQ(NumberFormat::Plain(1234.5f), "1234,5");
    EXPECT_EQ(NumberFormat::Invariant(1234.5), "1234.5");
    EXPECT_EQ(NumberFormat::Read("1\u202f234,5"), Decimal(1234.5));
    EXPECT_FALSE(NumberFormat::Read("ten"));
    NumberFormat::SetSigns({});
    EXPECT_EQ(NumberFormat::Grouped(1234567890123), "1,234,567,890,123");
}
