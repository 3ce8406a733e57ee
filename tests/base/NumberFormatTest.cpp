#include "base/NumberFormat.h"

#include <gtest/gtest.h>

namespace
{
class NumberFormatTest : public testing::Test
{
protected:
    ~NumberFormatTest() override { NumberFormat::SetSeparators({}); }

    /// Returns the parsed number, or `-` if the text is not a number.
    static std::string Read(std::string_view typed)
    {
        const auto number = NumberFormat::Read(typed);
        return number ? number->ToText() : "-";
    }
};
} // namespace

TEST_F(NumberFormatTest, WritesTheDevicesSeparators)
{
    NumberFormat::SetSeparators({",", "\u202f"});
    EXPECT_EQ(NumberFormat::Grouped(999), "999");
    EXPECT_EQ(NumberFormat::Grouped(-999), "-999");
    EXPECT_EQ(NumberFormat::Grouped(-1234567), "-1\u202f234\u202f567");
    EXPECT_EQ(NumberFormat::Grouped(1234.25, 1), "1\u202f234,3");
    EXPECT_EQ(NumberFormat::Grouped(12.0f, 1), "12,0");
    EXPECT_EQ(NumberFormat::Grouped(12.5f), "13");
    EXPECT_EQ(NumberFormat::Plain(1234.5f), "1234,5");
    EXPECT_EQ(NumberFormat::Invariant(1234.5), "1234.5");
    NumberFormat::SetSeparators({});
    EXPECT_EQ(NumberFormat::Grouped(1234567890123), "1,234,567,890,123");
}

TEST_F(NumberFormatTest, ReadsWhatPlayersType)
{
    struct Case {
        const char *typed, *english, *german, *french;
    };
    for (const auto &[typed, english, german, french] : std::initializer_list<Case>{
             {"0.1", "0.1", "-", "0.1"},
             {"0,1", "-", "0.1", "0.1"},
             {".5", "0.5", "-", "0.5"},
             {"0,125", "-", "0.125", "0.125"},
             {"1,000", "1000", "1", "1"},
             {"1.000", "1", "1000", "1"},
             {"1 000", "1000", "1000", "1000"},
             {"1\u202f234,5", "-", "1234.5", "1234.5"},
             {"12,345,678.5", "12345678.5", "-", "-"},
             {"1,0000", "-", "1", "1"},
             {" +012 ", "12", "12", "12"},
             {"-3", "-3", "-3", "-3"},
             {"１２", "12", "12", "12"},
             {"1e3", "-", "-", "-"},
             {"ten", "-", "-", "-"},
             {"1-", "-", "-", "-"},
             {"-", "-", "-", "-"},
             {"", "-", "-", "-"},
         }) {
        NumberFormat::SetSeparators({});
        EXPECT_EQ(Read(typed), english) << typed;
        NumberFormat::SetSeparators({",", "."});
        EXPECT_EQ(Read(typed), german) << typed;
        NumberFormat::SetSeparators({",", "\u202f"});
        EXPECT_EQ(Read(typed), french) << typed;
    }
    EXPECT_GT(NumberFormat::Read(std::string(100, '9')), Decimal(1e30)) << "too much, but a number";
}

TEST_F(NumberFormatTest, ReadsWholeNumbers)
{
    EXPECT_EQ(NumberFormat::ReadInt("2,147,483,647"), 2147483647);
    for (const auto *typed : {"2147483648", "1.", "1.0", "x", ""})
        EXPECT_FALSE(NumberFormat::ReadInt(typed)) << typed;
    EXPECT_EQ(NumberFormat::ReadDigits("12a3,4"), 1234);
    for (const auto *typed : {"2147483648", "x"})
        EXPECT_FALSE(NumberFormat::ReadDigits(typed)) << typed;
}

TEST_F(NumberFormatTest, DetectsUnfinishedNumbers)
{
    for (const auto *typed : {"1,", "1,0", "1,00", "12,345,6"})
        EXPECT_TRUE(NumberFormat::IsUnfinished(typed)) << typed;
    for (const auto *typed : {"", "-", "x", "12", "1,000", "1,0000", "1e"})
        EXPECT_FALSE(NumberFormat::IsUnfinished(typed)) << typed;
}
