#include "base/Utf8.h"

#include <gtest/gtest.h>

TEST(Utf8, ConvertsToCodePointsAndBack)
{
    const std::string text = "aß€😀";
    EXPECT_EQ(Utf8::ToCodePoints(text), U"aß€😀");
    EXPECT_EQ(Utf8::FromCodePoints(U"aß€😀"), text);
    for (const auto *broken : {"\x80", "\xc3", "\xc0", "\xff"})
        EXPECT_EQ(Utf8::ToCodePoints(broken), U"\xFFFD");
    EXPECT_EQ(Utf8::ToCodePoints("\xed\xa0\x80"), U"\xFFFD\xFFFD\xFFFD") << "half of a pair";
    EXPECT_EQ(Utf8::ToCodePoints("\xe2\x82"
                                 "a"),
              U"\xFFFD"
              U"a")
        << "what follows a broken character stays";
}

TEST(Utf8, SearchIgnoresCaseAccentsAndSpaces)
{
    const std::pair<const char *, const char *> cases[] = {
        {"Świetlogrzyb", "świetlogrzyb"},
        {"İşlenmiş", "işlenmiş"},
        {"Işıl mantar", "IŞIL mantar "},
        {"Fußfessel", " FUSSFESSEL"},
        {"Bûche d'épicéa", "buche d'epicea"},
        {"Рыба", "рыба"},
        {"Glowcap", "glowcap\t"},
    };
    for (const auto &[name, typed] : cases)
        EXPECT_EQ(Utf8::ToSearchText(name), Utf8::ToSearchText(typed)) << name;
}

TEST(Utf8, DetectsMisleadingTexts)
{
    for (const auto *misleading : {"Run\u0430", "\u0391nn", "Z\u0301\u0302\u0303\u0304"})
        EXPECT_TRUE(Utf8::IsMisleading(misleading)) << misleading;
    for (const auto *honest : {"Ясмин the Great", "Nguyễn_7", "Ελένη", "さくらSAN", "مُحَمَّد", "नित्या"})
        EXPECT_FALSE(Utf8::IsMisleading(honest)) << honest;
}

TEST(Utf8, DetectsInvisibleCharacters)
{
    for (const char32_t nothing : U"  \u00A0\u200B\u2800\u3164\uFFFC\uE000\U0010FFFD\U0001D159")
        EXPECT_FALSE(Utf8::IsVisible(nothing)) << std::hex << int(nothing);
    for (const char32_t something : std::u32string_view(U"aЯ7-_あ\u0301😀"))
        EXPECT_TRUE(Utf8::IsVisible(something)) << std::hex << int(something);
}

TEST(Utf8, RemovesLineBreaksAndControlCharacters)
{
    EXPECT_EQ(Utf8::ToSingleLine("\n\n\ta\u2028 \u009b\u0085é\x7f"), "a é");
}

TEST(Utf8, DetectsNamesThatLookAlike)
{
    const std::pair<const char *, const char *> alike[] = {
        {"Halvard", "HaIvard"}, {"Halvard", "haIvard"}, {"Halvard", "Ha1vard"},  {"Robert", "R0bert"},
        {"Вера", "Bepa"},       {"Arne", "Ame"},        {"Halvard", "ＨaIvard"}, {"Simon", "SlMON"},
        {"Ingrid", "lNGRID"},   {"Ian", "lan"}};
    for (const auto &[name, other] : alike)
        EXPECT_EQ(Utf8::AppearanceKey(name), Utf8::AppearanceKey(other)) << other;
    const std::pair<const char *, const char *> apart[] = {
        {"Żaneta", "Zaneta"}, {"Runa", "Rune"}, {"Ian", "Lan"},      {"Elke", "Eike"},
        {"Юля", "Юра"},       {"Ann", "Anna"},  {"さくら", "さくろ"}};
    for (const auto &[name, other] : apart)
        EXPECT_NE(Utf8::AppearanceKey(name), Utf8::AppearanceKey(other)) << other;
}

TEST(Utf8, ComparesNamesRegardlessOfEncoding)
{
    EXPECT_TRUE(Utf8::IsSameName("JÄGER", "jäger"));
    for (const auto &[name, lowercaseInTurkish] :
         {std::pair("İpek", "ipek"), {"I\u0307pek", "ipek"}, {"Işık", "ışık"}})
        EXPECT_TRUE(Utf8::IsSameName(name, lowercaseInTurkish)) << name;
    EXPECT_FALSE(Utf8::IsSameName("Żaneta", "Zaneta"));
    EXPECT_FALSE(Utf8::IsSameName("Ali", "Ali ")) << "a name has no blanks";
    for (const auto *looksAlike : {"Rune\u0301", "R\u200Bun\u00e9", "Ｒuné", "\u202EruNÉ"})
        EXPECT_TRUE(Utf8::IsSameName("Runé", looksAlike)) << looksAlike;
}
