/*
 * Checks the loading of texts from CSV data and their lookup, formatting and adaptation to
 * languages. `Initialize` chooses the user's language and loads its texts, and `SetupLanguage`
 * adds another one and optionally switches to it. Both are routines, so a test steps through them
 * before it looks up texts. The language state and the preferences are shared by the tests, which
 * is why each test initializes again with its own data.
 */
#include <gtest/gtest.h>

#include "engine/LocalizationManager.h"
#include "engine/Preferences.h"
#include "tests/StepUntil.h"

using namespace LocalizationManager;

namespace
{
// Contains a quoted comma, an "offer" without a German text and a second "hello", which must not
// replace the first. In "offer", doubled braces stand for single ones in the result.
const QByteArray Texts = "key,English (UK),German\n"
                         "hello,\"Hello, world\",Hallo\n"
                         "offer,{0} for {1:N0}{{gold}},\n"
                         "hello,Again,Nochmal\n"
                         "day_short,d,T\nhour_short,h,Std\nminute_short,m,Min\nsecond_short,s,Sek\n";

class LocalizationTest : public testing::Test
{
protected:
    // A language saved by an earlier test would otherwise take precedence over the system's
    // language.
    LocalizationTest() { Preferences::DeleteAll(); }
};
} // namespace

TEST(CsvLoader, SplitsAtCommasOutsideQuotes)
{
    // The column is found although its header continues with "(UK)". The header row itself becomes
    // an entry with the key "key".
    const auto english = *CsvLoader::ReadColumn(Texts, "English");
    EXPECT_EQ(english.at("hello"), "Hello, world");
    EXPECT_EQ(english.at("key"), "English (UK)");
    EXPECT_EQ(CsvLoader::ReadColumn(Texts, "Finnish"), std::nullopt);

    // In `a,6" pipe,b` the first comma has an unpaired quote after it and doesn't separate, so the
    // key is "a,6 pipe" and the value "b". The open quote doesn't reach into the next line. Quotes
    // are removed, leading spaces are dropped and trailing ones kept, a row may lack later
    // columns, and empty lines are skipped.
    const auto odd =
        *CsvLoader::ReadColumn("key,A,B\na,6\" pipe,b\n  \" c ,\"d\"\"e\",f\r\nshort,x\n\n", "A");
    EXPECT_EQ(odd, (CsvLoader::Table{{"key", "A"}, {"a,6 pipe", "b"}, {"c ", "de"}, {"short", "x"}}));
}

TEST_F(LocalizationTest, StartsWithTheSavedLanguageOrElseTheDevices)
{
    // A `saved` value of 0 means that no language has been stored.
    const struct {
        int saved;
        std::string system;
        Language expected;
    } cases[] = {
        {0, "German", Language::German},
        {0, "Swedish", Language::English},
        {0, "French", Language::English}, // a supported language, but without texts in this test
        {int(Language::English), "German", Language::English},
    };
    for (const auto &each : cases) {
        Preferences::DeleteAll();
        if (each.saved)
            Preferences::SetInt("language", each.saved);
        StepThrough(Initialize(each.system, Texts));
        EXPECT_EQ(UserLanguage(), each.expected) << each.system;
        // A language taken from the system, or the English fallback, is saved as well.
        EXPECT_EQ(Preferences::GetInt("language"), int(each.expected));
    }
}

TEST_F(LocalizationTest, IsNotInitializedWhileTextsAreLoaded)
{
    StepThrough(Initialize("English", Texts));
    Routines routines;
    routines.Start(Initialize("English", Texts));
    // `Start` has already run the routine up to its first wait, so the earlier initialization no
    // longer counts.
    EXPECT_FALSE(IsInitialized());
    EXPECT_TRUE(StepUntil(IsInitialized));
}

TEST_F(LocalizationTest, PreventsBadLineBreaksInJapaneseSentences)
{
    StepThrough(Initialize("English",
                           "key,English,Japanese\nname,Clan,クラン\nleft,You left.,クランを・出ます。\n"
                           "ask,{0}?,{0}へ行きますか？\n"));
    StepThrough(SetupLanguage(Language::Japanese, true));
    EXPECT_EQ(GetLocalizedValue("name"), "クラン");
    // U+2060 is an invisible character that forbids a line break at its place. It is inserted
    // within クラン and before the final す here, but the single word in "name" stays unchanged.
    EXPECT_EQ(GetLocalizedValue("left"), "ク\u2060ラ\u2060ンを・出ま\u2060す。");
    EXPECT_EQ(GetLocalizedValue("ask"), "{0}へ行きま\u2060す\u2060か？");
}

TEST_F(LocalizationTest, InsertsValuesIntoTexts)
{
    StepThrough(Initialize("English", Texts));
    // Inserted values are not searched for placeholders again: the first value "{0}" appears
    // literally, and "5" replaces `{1:N0}`.
    EXPECT_EQ(GetLocalizedValue("offer", "{0}", std::string("5")), "{0} for 5{gold}");
    // Keys are case-sensitive, and an unknown key is returned as its own text.
    EXPECT_EQ(GetLocalizedValue("Hello"), "Hello");

    std::string broken;
    const auto subscription = OnFormattingError.Subscribe([&](const auto &key) { broken = key; });
    // The text needs a second value for `{1:N0}`, so the result is empty and the key is reported.
    EXPECT_EQ(GetLocalizedValue("offer", "one"), "");
    EXPECT_EQ(broken, "offer");

    // With `false` the German texts are loaded, but English remains the user's language, as the
    // last lookup shows.
    StepThrough(SetupLanguage(Language::German, false));
    EXPECT_EQ(GetLocalizedValue("hello", Language::German), "Hallo");
    // An empty translation yields the key, not the English text.
    EXPECT_EQ(GetLocalizedValue("offer", Language::German), "offer");
    EXPECT_EQ(GetLocalizedValue("hello"), "Hello, world");
}

TEST_F(LocalizationTest, AdjustsLetterCaseWithinSentences)
{
    StepThrough(
        Initialize("English", "key,English,German,Turkish\nglowcap,Glowcap,Glimmkappe,Işıl mantar\n"));
    // Within a sentence English words start in lower case, while German nouns keep their capital.
    // Turkish has its own rule: "I" becomes the dotless "ı", not "i".
    EXPECT_EQ(GetLocalizedWord("glowcap"), "glowcap");
    StepThrough(SetupLanguage(Language::German, true));
    EXPECT_EQ(GetLocalizedWord("glowcap"), "Glimmkappe");
    StepThrough(SetupLanguage(Language::Turkish, true));
    EXPECT_EQ(GetLocalizedWord("glowcap"), "ışıl mantar");
}

TEST_F(LocalizationTest, FormatsRemainingTimeWithTwoUnits)
{
    using namespace std::chrono;
    StepThrough(Initialize("English", Texts));
    // Smaller units are cut off, not rounded: 26 h 3 min gives "1d 2h". A second unit of zero is
    // still shown, seconds stand alone, and negative times count as zero.
    EXPECT_EQ(GetLocalizedTimerWithTwoValues(hours(26) + minutes(3)), "1d 2h");
    EXPECT_EQ(GetLocalizedTimerWithTwoValues(hours(24)), "1d 0h");
    EXPECT_EQ(GetLocalizedTimerWithTwoValues(minutes(60)), "1h 0m");
    EXPECT_EQ(GetLocalizedTimerWithTwoValues(seconds(61)), "1m 1s");
    EXPECT_EQ(GetLocalizedTimerWithTwoValues(milliseconds(1999)), "1s");
    EXPECT_EQ(GetLocalizedTimerWithTwoValues(-hours(50)), "0s");
}

TEST_F(LocalizationTest, AppliesTheLanguageThatWasChosenLast)
{
    StepThrough(Initialize("English", Texts));
    Routines routines;
    // The first routine takes longer, because German has to be loaded.
    routines.Start(SetupLanguage(Language::German, true));
    routines.Start(SetupLanguage(Language::English, true));
    // Waits for the slower routine to finish loading, since this is the moment when it could
    // wrongly replace the later choice.
    ASSERT_TRUE(StepUntil([] { return LanguageIsInitialized(Language::German); }));
    EXPECT_EQ(UserLanguage(), Language::English);
}
