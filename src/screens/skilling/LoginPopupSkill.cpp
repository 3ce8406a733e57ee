#include "screens/skilling/LoginPopupSkill.h"

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "state/player/PlayerData.h"

using LocalizationManager::GetLocalizedValue;

void LoginPopupSkill::Setup(Skill skill, float gain)
{
    const auto &skills = PlayerData::Instance().Skills;
    // Rounds the previous experience, because `gain` is not exact. Otherwise, the result could be slightly
    // too low for the previous level.
    const int before = SkillManager::GetLevelForExperience(
        NumericExtensions::SafeRoundToOneDecimal(float(skills.GetExperience(skill) - gain)));
    this->skill.SetIcon(SkillManager::GetIconName(skill));
    this->skill.SetText(SkillManager::GetLocalizedName(skill));
    experience.SetText(GetLocalizedValue("experience_amount", NumberFormat::Grouped(gain)) + " (" +
                       std::to_string(before) + " - " + std::to_string(skills.GetLevel(skill)) + ")");
}
