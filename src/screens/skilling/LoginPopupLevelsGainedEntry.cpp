#include "screens/skilling/LoginPopupLevelsGainedEntry.h"

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "data/skilling/SkillManager.h"

void LoginPopupLevelsGainedEntry::SetupLevels(Skill skill, int oldLevel, int newLevel)
{
    Show(skill, std::to_string(oldLevel) + " - " + std::to_string(newLevel));
}

void LoginPopupLevelsGainedEntry::SetupExperience(Skill skill, float experience)
{
    Show(skill,
         experience >= 1000 ? NumericExtensions::ToKMB(experience) : NumberFormat::Grouped(experience));
}

void LoginPopupLevelsGainedEntry::Show(Skill skill, std::string_view text)
{
    gain.SetIcon(SkillManager::GetIconName(skill));
    gain.SetText(text);
}
