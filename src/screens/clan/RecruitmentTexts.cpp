/*
 * Builds the texts about a clan and fills the list of categories. The lowercase name of a
 * `ClanCategory` member is its localization key, so a new member also needs a localized text under
 * that key.
 */
#include "screens/clan/RecruitmentTexts.h"

#include "base/NumberFormat.h"
#include "base/Utf8.h"
#include "data/clan/LanguageManager.h"
#include "engine/LocalizationManager.h"
#include "ui/widgets/DropDown.h"

using LocalizationManager::GetLocalizedValue;

std::string RecruitmentTexts::LabelledValue(std::string_view key, std::string_view value)
{
    return GetLocalizedValue(key) + LocalizationManager::Colon() + std::string(value);
}

std::string RecruitmentTexts::ValueOfMaximum(int value, int max)
{
    return std::to_string(value) + "/" + std::to_string(max);
}

std::string RecruitmentTexts::ActivityScoreOf(float activity)
{
    return NumberFormat::Plain(activity) + "/100";
}

std::string RecruitmentTexts::YesOrNo(bool value)
{
    return GetLocalizedValue(value ? "yes" : "no");
}

// Compares the text with each category's value in decimal form, so `2` finds the member with the
// value 2. The match is exact: an empty string, `02` or an unknown number returns the text for
// "none".
std::string RecruitmentTexts::NameOfCategory(std::string_view number)
{
    for (const auto &[name, value] : MembersOf<ClanCategory>().All())
        if (std::to_string(value) == number)
            return GetLocalizedValue(Utf8::Lowercase(name));
    return GetLocalizedValue("none");
}

void RecruitmentTexts::FillCategories(DropDown &dropDown, ClanCategory selected)
{
    // Without this, filling the same list again would add every category twice.
    dropDown.Clear();
    for (const auto &[name, value] : MembersOf<ClanCategory>().All())
        dropDown.Add(name, GetLocalizedValue(Utf8::Lowercase(name)));
    dropDown.Select(int(selected));
}

std::string RecruitmentTexts::LanguageOrEnglish(const std::string &language)
{
    return LanguageManager::Translate(language.empty() ? "English" : language);
}
