#include "screens/inventory/EquipmentSkillBoostEntry.h"

#include "base/NumberFormat.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"

void EquipmentSkillBoostEntry::Setup(::Skill skill, float percentage)
{
    this->skill = skill;
    boost.SetText(LocalizationManager::GetLocalizedValue(
        "percentage", NumberFormat::Plain(std::round(percentage * 10) / 10)));
    boost.SetIcon(SkillManager::GetIconName(skill));
    boost.SetTooltip([skill] { return SkillManager::GetSkillBoostDescriptionLocalized(skill); });
    skillName.SetText(SkillManager::GetLocalizedName(skill));
    SetActive(percentage > 0);
}
