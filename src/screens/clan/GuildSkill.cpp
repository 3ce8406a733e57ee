/*
 * Shows the icon, name and level of one skill. The last skill and experience are kept, because a
 * later click passes them to the tooltip.
 */
#include "screens/clan/GuildSkill.h"

#include "data/skilling/SkillManager.h"
#include "ui/text/Markup.h"

GuildSkill::GuildSkill(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(tile.OnClick, [this] { experienceTooltip.Toggle(tile, skill, experience); });
}

void GuildSkill::Setup(Skill skill, float experience)
{
    this->skill = skill;
    this->experience = experience;
    tile.SetIcon(SkillManager::GetIconName(skill));
    tile.SetText(SkillManager::GetLocalizedName(skill));
    level.SetMarkup(Markup::Localized("level_colon", {SkillManager::GetLevelForExperience(experience)}));
}
