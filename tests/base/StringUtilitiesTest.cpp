#include "base/StringUtilities.h"

#include <gtest/gtest.h>

#include <limits>

#include "base/Utf8.h"

using namespace StringUtilities;

TEST(StringUtilities, CutsBeforeTheFirstMark)
{
    EXPECT_EQ(GetUntilOrEmpty("abc#def#g", "#"), "abc");
    EXPECT_EQ(GetUntilOrEmpty("#abc", "#"), "");
    EXPECT_EQ(GetUntilOrEmpty("abc", "#"), "");
    EXPECT_EQ(GetUntilOrEmpty("\t ", " "), "");
}

TEST(StringUtilities, KnowsWhatANameMayHold)
{
    for (const auto *name : {"", "Player_1", "Jäger-2", "[x]^`", "Ÿ", "٣"})
        EXPECT_TRUE(IsAlphaNumeric(name)) << name;
    for (const auto *name : {"a b", "a.b", "Ź", "日本", "{", "a\n", "\xff", "\xc0\xaf"})
        EXPECT_FALSE(IsAlphaNumeric(name)) << name;
}

TEST(StringUtilities, AnAmountFieldTakesDigitsAndOneUnit)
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

TEST(Utf8, UnpacksAndPacks)
{
    const std::string text = "aß€😀";
    EXPECT_EQ(Utf8::Unpack(text), U"aß€😀");
    EXPECT_EQ(Utf8::Pack(U"aß€😀"), text);
    for (const auto *broken : {"\x80", "\xc3", "\xc0", "\xff"})
        EXPECT_EQ(Utf8::Unpack(broken), U"\xFFFD");
    EXPECT_EQ(Utf8::Unpack("\xed\xa0\x80"), U"\xFFFD") << "half of a pair";
    EXPECT_EQ(Utf8::Unpack("\xe2\x82"
                           "a"),
              U"\xFFFD"
              U"a")
        << "what follows a broken character stays";
}
