#include "data/clan/LanguageManager.h"

#include <gtest/gtest.h>

#include "base/Utf8.h"
#include "engine/LocalizationManager.h"
#include "tests/StepUntil.h"

using LanguageManager::Read;

class LanguageManagerTest : public testing::Test
{
protected:
    LanguageManagerTest() { EXPECT_TRUE(StepThrough(LocalizationManager::Initialize("English"))); }
    ~LanguageManagerTest() override { SetLanguage(Language::English); }

    static void SetLanguage(Language language)
    {
        EXPECT_TRUE(StepThrough(LocalizationManager::SetupLanguage(language, true)));
    }
};

TEST_F(LanguageManagerTest, FindsEachLanguageByItsTranslatedName)
{
    for (int language = int(Language::English); language <= int(Language::Japanese); ++language) {
        SetLanguage(Language(language));
        int untranslated = 0;
        for (const auto &known : LanguageManager::OnlineLanguages) {
            const auto name = LanguageManager::Translate(known.Name);
            const auto written = LanguageManager::Normalize(known.Name);
            untranslated += name == known.Name;
            for (const auto &typed : {name, Utf8::ToSearchText(name), std::string(known.Name)})
                EXPECT_EQ(Read(typed), written) << typed;
        }
        // Allows a few languages that have the same name in English and in the player's language, for example
        // Hindi.
        EXPECT_LE(untranslated, Language(language) == Language::English ? 56 : 6) << language;
    }
}

TEST_F(LanguageManagerTest, UsesTheLanguageNamesOfTheSystem)
{
    const std::tuple<Language, const char *, const char *, const char *> cases[] = {
        {Language::English, "Scottish gaelic", "Scottish gaelic", "SCOTTISH GAELIC"},
        {Language::Swedish, "Norwegian", "Norska", "norska "},
        {Language::German, "Danish", "Dänisch", "danisch"},
        {Language::Polish, "Latvian", "Łotewski", "lotewski"},
        {Language::Turkish, "Icelandic", "İzlandaca", "izlandaca"},
        {Language::French, "Montenegrin", "Monténégrin", "montenegrin"},
    };
    for (const auto &[language, written, name, typed] : cases) {
        SetLanguage(language);
        EXPECT_EQ(LanguageManager::Translate(written), name);
        EXPECT_EQ(Read(typed), written);
    }
    EXPECT_EQ(Read("Klingon"), std::nullopt);
    EXPECT_EQ(Read(""), std::nullopt);
}
