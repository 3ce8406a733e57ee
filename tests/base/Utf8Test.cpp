#include "base/Utf8.h"

#include <gtest/gtest.h>

TEST(Utf8, UnpacksAndPacks)
{
    const std::string text = "aß€😀";
    EXPECT_EQ(Utf8::Unpack(text), U"aß€😀");
    EXPECT_EQ(Utf8::Pack(U"aß€😀"), text);
    for (const auto *broken : {"\x80", "\xc3", "\xc0", "\xff"})
        EXPECT_EQ(Utf8::Unpack(broken), U"\xFFFD");
    EXPECT_EQ(Utf8::Unpack("\xed\xa0\x80"), U"\xFFFD\xFFFD\xFFFD") << "half of a pair";
    EXPECT_EQ(Utf8::Unpack("\xe2\x82"
                           "a"),
              U"\xFFFD"
              U"a")
        << "what follows a broken character stays";
}

TEST(Utf8, FindsWhatPlayersType)
{
    const std::pair<const char *, const char *> cases[] = {
        {"Świetlogrzyb", "świetlogrzyb"}, {"İşlenmiş", "işlenmiş"}, {"Işıl mantar", "IŞIL mantar "},
        {"Fußfessel", " FUSSFESSEL"},     {"Рыба", "рыба"},         {"Glowcap", "glowcap\t"},
    };
    for (const auto &[name, typed] : cases)
        EXPECT_EQ(Utf8::ForSearch(name), Utf8::ForSearch(typed)) << name;
}

TEST(Utf8, KnowsWhatPassesForSomethingElse)
{
    for (const auto *misleading : {"Run\u0430", "\u0391nn", "Z\u0301\u0302\u0303\u0304"})
        EXPECT_TRUE(Utf8::IsMisleading(misleading)) << misleading;
    for (const auto *honest : {"Ясмин the Great", "Nguyễn_7", "Ελένη", "さくらSAN", "مُحَمَّد", "नित्या"})
        EXPECT_FALSE(Utf8::IsMisleading(honest)) << honest;
}

TEST(Utf8, KnowsPlayersByTheirNames)
{
    EXPECT_TRUE(Utf8::IsSameName("JÄGER", "jäger"));
    EXPECT_FALSE(Utf8::IsSameName("Ali", "Alı")) << "those are two";
    EXPECT_FALSE(Utf8::IsSameName("Ali", "Ali ")) << "a name has no blanks";
    for (const auto *looksAlike : {"Rune\u0301", "R\u200Bun\u00e9", "Ｒuné", "\u202EruNÉ"})
        EXPECT_TRUE(Utf8::IsSameName("Runé", looksAlike)) << looksAlike;
}
