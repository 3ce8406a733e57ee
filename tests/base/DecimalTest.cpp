/*
 * Tests reading, writing, calculating and converting with Decimal. The expected values show its
 * limits: at most 36 digits in total and 28 after the point. Most numbers are created from text
 * with Read, because a double could not hold them exactly.
 */
#include "base/Decimal.h"

#include <gtest/gtest.h>

#include <limits>
#include <stdexcept>

namespace
{
Decimal Read(const char *text)
{
    // Throws if the text is invalid, so that a mistyped number in a test is noticed.
    return Decimal::FromText(text).value();
}
} // namespace

TEST(Decimal, ReadsAndWritesText)
{
    // Zero loses its sign and its decimals. The number with 29 decimals is rounded at the 28th, so
    // 1.5 units there become 2.
    const std::pair<const char *, const char *> cases[] = {
        {"0", "0"},
        {"-0.0", "0"},
        {"12.50", "12.5"},
        {"+7", "7"},
        {".05", "0.05"},
        {"-0.001", "-0.001"},
        {"1.2E3", "1200"},
        {"1.5e-3", "0.0015"},
        {"100e-2", "1"},
        {"7922816251426433759354395.0335", "7922816251426433759354395.0335"},
        {"0.00000000000000000000000000015", "0.0000000000000000000000000002"},
        {"123456789012345678901234567890123456", "123456789012345678901234567890123456"},
    };
    for (const auto &[text, written] : cases)
        EXPECT_EQ(Read(text).ToText(), written) << text;
    // The exponent -2147483648 cannot be negated in 32 bits, and the last number has 37 digits,
    // one too many.
    for (const auto *text : {"", "-", ".", "1,5", "1.2.3", "12a", "0x1", " 1", "1e", "1e99", "1e-2147483648",
                             "inf", "--1", "1234567890123456789012345678901234567"})
        EXPECT_FALSE(Decimal::FromText(text)) << text;
}

TEST(Decimal, CalculatesExactly)
{
    EXPECT_EQ(Read("0.1") + Read("0.2"), Read("0.3"));
    EXPECT_EQ(Read("9999999999999999999999999999") + 1, Read("10000000000000000000000000000"));
    EXPECT_EQ(Read("5") - Read("5.00"), 0);
    // The product needs 32 digits, about twice as many as a double has.
    EXPECT_EQ(Read("99999999999999.99") * Read("-99999999999999.99"),
              Read("-9999999999999998000000000000.0001"));
    EXPECT_EQ(Decimal(1) / 8, Read("0.125"));
    EXPECT_EQ((Decimal(2) / 3).ToText(), "0.6666666666666666666666666667");
    // The 28 digits before the point leave only 8 of the 36 for the decimals.
    EXPECT_EQ((Read("1e28") / 3).ToText(), "3333333333333333333333333333.33333333");
    EXPECT_LT(Read("-2"), Read("-1.99"));
    EXPECT_GT(Read("10"), Read("9.99"));
}

TEST(Decimal, ThrowsInsteadOfLosingDigits)
{
    const auto huge = Read("1e35");
    // 1e35 already has 36 digits, and the result would need 38.
    EXPECT_THROW(huge * 100, std::overflow_error);
    EXPECT_THROW(huge.ToInteger(), std::overflow_error);
    EXPECT_THROW(huge / 0, std::domain_error);
    EXPECT_THROW((void)Decimal(1e300), std::overflow_error);
    // The product exceeds the range of float and becomes infinity before Decimal gets it.
    EXPECT_THROW((void)Decimal(1e30f * 1e30f), std::overflow_error);
}

TEST(Decimal, ConvertsFromAndToOtherNumbers)
{
    // A float holds 123456792 here, but only about seven of its digits are reliable, so the rest
    // becomes zeros.
    EXPECT_EQ(Decimal(123456789.0f).ToText(), "123456800");
    EXPECT_EQ(Decimal(0.1f).ToText(), "0.1");
    EXPECT_EQ(Decimal(0.1).ToText(), "0.1");
    // The smallest integer has no positive counterpart, so it cannot be handled by converting its
    // absolute value.
    EXPECT_EQ(Decimal(std::numeric_limits<std::int64_t>::min()).ToInteger(),
              std::numeric_limits<std::int64_t>::min());
    // ToInteger cuts off the decimals, while Floor goes to the next lower integer.
    EXPECT_EQ(Read("-2.9").ToInteger(), -2);
    EXPECT_EQ(Read("-2.1").Floor(), -3);
    EXPECT_EQ(Read("-2").Floor(), -2);
    // Halves are rounded away from zero, for negative numbers as well.
    EXPECT_EQ(Read("2.5").Rounded(0), 3);
    EXPECT_EQ(Read("-0.25").Rounded(1), Read("-0.3"));
}
