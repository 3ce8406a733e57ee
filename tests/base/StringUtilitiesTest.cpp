#include "base/StringUtilities.h"

#include <gtest/gtest.h>

#include <limits>

using namespace StringUtilities;

TEST(StringUtilities, ReturnsTheTextBeforeTheFirstSeparator)
{
    EXPECT_EQ(GetUntilOrEmpty("abc#def#g", "#"), "abc");
    EXPECT_EQ(GetUntilOrEmpty("#abc", "#"), "");
    EXPECT_EQ(GetUntilOrEmpty("abc", "#"), "");
    EXPECT_EQ(GetUntilOrEmpty("\t ", " "), "");
}

TEST(StringUtilities, ChecksTheCharactersOfAName)
{
    for (const auto *name : {"", "Player_1", "Jäger-2", "[x]^`", "Ÿ", "٣"})
        EXPECT_TRUE(IsAlphaNumeric(name)) << name;
    for (const auto *name : {"a b", "a.b", "Ź", "日本", "{", "a\n", "\xff", "\xc0\xaf"})
        EXPECT_FALSE(IsAlphaNumeric(name)) << name;
}

TEST(StringUtilities, AnAmountHasDigitsAndOneSuffix)
{
    const std::pair<const char *, const char *> cases[] = {
        {"", ""},      {"k", ""},   {"12", "12"},   {"12k", "12k"}, {"12kk", "12k"}, {"12k5", "12k"},
        {"12x", "12"}, {"1.", "1"}, {"1.5", "1.5"}, {"12€", "12"},  {"kb1", "kb"},
    };
    for (const auto &[typed, kept] : cases)
        EXPECT_EQ(ValidateKMBString(typed), kept) << typed;
}

TEST(StringUtilities, ReadsAmounts)
{
    const std::pair<const char *, double> cases[] = {
        {"", 0},        {"250", 250}, {"250k", 250'000}, {"3M", 3e6}, {"2b", 2e9},
        {"1.5k", 1000}, {"12x", 12},  {"x12k", 12},      {"-5", 5},
    };
    for (const auto &[text, amount] : cases) {
        EXPECT_EQ(FromKMBToDouble(text), amount) << text;
        EXPECT_EQ(FromKMBToFloat(text), float(amount)) << text;
    }
    EXPECT_EQ(FromKMBToFloat("0k"), 1);
    EXPECT_EQ(FromKMBToDouble("0k"), 0);
    EXPECT_EQ(FromKMBToFloat("300000000000000000000000000000000000000b"), std::numeric_limits<float>::max());
}
