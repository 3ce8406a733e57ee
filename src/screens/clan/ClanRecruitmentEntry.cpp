#include "screens/clan/ClanRecruitmentEntry.h"

#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "messages/ClanWebRecords.h"
#include "screens/clan/ClanRecruitmentResultPopup.h"
#include "screens/clan/RecruitmentTexts.h"

using namespace RecruitmentTexts;

namespace
{
std::string CountMembers(const MostActiveClanResult &result)
{
    return OutOf(result.MemberCount, SettingsDatabase::SharedSettings().GuildMaxMembers);
}
} // namespace

ClanRecruitmentEntry::ClanRecruitmentEntry(Screen *above) : Screen(above)
{
    WhileActive(button.OnClick, [this] { ClanRecruitmentResultPopup::Load(button.Text()); });
}

void ClanRecruitmentEntry::Setup(const MostActiveClanResult &result, std::string_view backgroundColour)
{
    background.SetColor(backgroundColour);
    button.SetText(result.Name);
    activity.SetText(Score(result.ActivityScore));
    members.SetText(CountMembers(result));
    minimumTotalLevel.SetText(OutOf(result.MinimumTotalLevel, SkillManager::GetMaxTotalLevel()));
    language.SetText(LanguageOrEnglish(result.Language));
    recruiting.SetText(YesOrNo(result.IsRecruiting));
    category.SetText(result.Category.empty() ? LocalizationManager::GetLocalizedValue("casual")
                                             : NameOfCategory(result.Category));
}

void ClanRecruitmentEntry::SetupGuildPageEntry(const MostActiveClanResult &result)
{
    button.SetText(result.Name);
    activity.SetText(Line("activity", Score(result.ActivityScore)));
    members.SetText(Line("members", CountMembers(result)));
    language.SetText(Line("language", LanguageOrEnglish(result.Language)));
}
