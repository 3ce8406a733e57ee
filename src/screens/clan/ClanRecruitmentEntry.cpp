/*
 * Shows one search result in one of two layouts: as bare table columns or as a short labelled
 * summary. Both setup methods store the result and the layout before they call `Refresh`, which
 * can then run again at any time without the caller. A click loads the recruitment page of the
 * clan that the entry holds at that moment.
 */
#include "screens/clan/ClanRecruitmentEntry.h"

#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "screens/clan/ClanRecruitmentResultPopup.h"
#include "screens/clan/RecruitmentTexts.h"

using namespace RecruitmentTexts;

namespace
{
std::string CountMembers(const MostActiveClanResult &result)
{
    // The maximum comes from the shared settings and is the same for every clan.
    return ValueOfMaximum(result.MemberCount, SettingsDatabase::SharedSettings().GuildMaxMembers);
}
} // namespace

ClanRecruitmentEntry::ClanRecruitmentEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(button.OnClick, [this] { ClanRecruitmentResultPopup::LoadAndOpen(result.Name); });
    KeepFresh([this] { Refresh(); }); // updates the texts when the language changes
}

void ClanRecruitmentEntry::Setup(const MostActiveClanResult &result, std::string_view backgroundColour)
{
    // Only table rows get a colour. The summary leaves the background as it is.
    background.SetColor(backgroundColour);
    this->result = result;
    isInTable = true;
    Refresh();
}

void ClanRecruitmentEntry::SetupGuildPageEntry(const MostActiveClanResult &result)
{
    this->result = result;
    isInTable = false;
    Refresh();
}

void ClanRecruitmentEntry::Refresh()
{
    button.SetText(result.Name);
    isInTable ? ShowColumns() : ShowSummary();
}

// Sets the bare values, since a table row has no labels of its own.
void ClanRecruitmentEntry::ShowColumns()
{
    activity.SetText(ActivityScoreOf(result.ActivityScore));
    members.SetText(CountMembers(result));
    minimumTotalLevel.SetText(ValueOfMaximum(result.MinimumTotalLevel, SkillManager::GetMaxTotalLevel()));
    language.SetText(LanguageOrEnglish(result.Language));
    recruiting.SetText(YesOrNo(result.IsRecruiting));
    // A clan without a category is listed as casual.
    category.SetText(result.Category.empty() ? LocalizationManager::GetLocalizedValue("casual")
                                             : NameOfCategory(result.Category));
}

// Sets three of the six values. The minimum level, recruiting state and category keep their
// previous texts.
void ClanRecruitmentEntry::ShowSummary()
{
    activity.SetText(LabelledValue("activity", ActivityScoreOf(result.ActivityScore)));
    members.SetText(LabelledValue("members", CountMembers(result)));
    language.SetText(LabelledValue("language", LanguageOrEnglish(result.Language)));
}
