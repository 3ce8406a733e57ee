#include <gtest/gtest.h>

#include <stdexcept>

#include "base/FormatText.h"
#include "base/ProfanityFilter.h"

TEST(FormatText, ReplacesPlaceholders)
{
    EXPECT_EQ(FormatText("{1} of {0:N0}, {1}", {"ten", "five"}), "five of ten, five");
    EXPECT_EQ(FormatText("{{0}} is {0}", {"{1}"}), "{0} is {1}");
    EXPECT_EQ(FormatText("{{{0}}}", {"a"}), "{a}");
    EXPECT_EQ(FormatText("plain", {}), "plain");
    EXPECT_EQ(FormatText("{0,4}|{0,-4}|{0, 1:N0}", {"né"}), "  né|né  |né");
}

TEST(FormatText, RejectsInvalidPlaceholders)
{
    for (const auto *pattern : {"{1}", "{", "}", "a } b", "{}", "{a}", "{-1}", "{0", "{0:{0}}", "{0 {",
                                "{ 0}", "{0,}", "{0,x}", "{,1}", "{99999999999999999999999}"})
        EXPECT_THROW(FormatText(pattern, {"value"}), std::invalid_argument) << pattern;
}

TEST(ProfanityFilter, FindsWholeWordsInAnyLetterCase)
{
    const std::pair<const char *, const char *> cases[] = {
        {"What the FUCK?", "What the ****?"},
        {"shit,Shit!", "****,****!"},
        {"_shit123", "_****123"},
        {"shit😀", "****😀"},
        {"So eine SCHEIßE", "So eine *******"},
        {"Да, Сука…", "Да, ****…"},
        {"이 병신 shit日本", "이 ** ****日本"},
    };
    for (const auto &[text, masked] : cases) {
        EXPECT_TRUE(ProfanityFilter::ContainsProfanity(text)) << text;
        EXPECT_EQ(ProfanityFilter::Mask(text), masked);
    }
    for (const auto *text : {"", "A peacock in Scunthorpe", "shiitake", "日本語", "\xff"}) {
        EXPECT_FALSE(ProfanityFilter::ContainsProfanity(text)) << text;
        EXPECT_EQ(ProfanityFilter::Mask(text), text);
    }
}
