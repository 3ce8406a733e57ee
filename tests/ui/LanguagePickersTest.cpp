#include <gtest/gtest.h>

#include "engine/Preferences.h"
#include "tests/StepUntil.h"
#include "tests/Texts.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/text/LocalizationDropdown.h"
#include "ui/widgets/SettingsPanel.h"

using namespace LocalizationManager;

namespace
{
enum Entry { English = 0, Spanish = 1, German = 4, Portuguese = 6 };

constexpr auto Names =
    "english,English,Englisch\nspanish,Spanish,Spanisch\nfinnish,Finnish,Finnisch\n"
    "swedish,Swedish,Schwedisch\ngerman,German,Deutsch\nportuguese,Portuguese,Portugiesisch\n";

struct LanguageSelection : testing::Test {
    PopupManager popups;

    LanguageSelection() { popups.SetActive(true); }
    ~LanguageSelection() override
    {
        Preferences::DeleteKey("language");
        UseEnglish();
    }

    static void StartInGerman(const QByteArray &header = "key,English,German\n")
    {
        Preferences::SetInt("language", int(Language::German));
        ASSERT_TRUE(StepThrough(Initialize("English", header + Names)));
    }
    static void SelectEntry(LocalizationDropdown &dropdown, int entry)
    {
        dropdown.clickHeader();
        dropdown.choose(entry);
    }
    bool IsLoading() const { return popups.GetPopup(HardPopup::LoadingPopup)->IsOpen(); }
};
} // namespace

TEST_F(LanguageSelection, DropDownShowsItsEntriesInTheCurrentLanguage)
{
    StartInGerman();
    LocalizationDropdown dropdown;
    ASSERT_TRUE(StepUntil([&] { return dropdown.Selected() == German; }));
    EXPECT_EQ(UserLanguage(), Language::German) << "English was loaded, but not selected";
    EXPECT_EQ(dropdown[Portuguese].Text(), "Portugiesisch (BR)");
    EXPECT_FALSE(dropdown[Spanish].IsVisible()) << "there are no Spanish texts";

    ASSERT_TRUE(StepThrough(SetupLanguage(Language::English, true)));
    EXPECT_EQ(dropdown.Selected(), English);
    EXPECT_FALSE(IsLoading()) << "only the player's selection shows the loading popup";

    SelectEntry(dropdown, German);
    ASSERT_TRUE(StepUntil([&] { return UserLanguage() == Language::German && !IsLoading(); }));
    EXPECT_EQ(dropdown[German].Text(), "Deutsch");
}

TEST_F(LanguageSelection, DropDownWorksWithoutEnglishTexts)
{
    StartInGerman("key,Unknown,German\n");
    int languageChanges = 0;
    const auto subscription = OnLanguageSet.Subscribe([&] { ++languageChanges; });
    LocalizationDropdown dropdown;
    ASSERT_TRUE(StepUntil([&] { return dropdown.Selected() == Spanish; }));
    SelectEntry(dropdown, English);
    Clock::Step(1);
    EXPECT_EQ(languageChanges, 1);
    EXPECT_EQ(UserLanguage(), Language::German);
    EXPECT_FALSE(IsLoading());
}

TEST_F(LanguageSelection, PanelHasAButtonForEachLanguage)
{
    StartInGerman();
    SettingsPanel panel;
    panel.SetActive(true);
    ASSERT_EQ(panel.languageButtons.Size(), 14);
    EXPECT_EQ(panel.languageButtons[13].button.Text(), "Japanese");
    panel.languageButtons[0].button.click();
    EXPECT_TRUE(StepUntil([] { return UserLanguage() == Language::English; }));
}
