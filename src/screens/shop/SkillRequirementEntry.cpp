#include "screens/shop/SkillRequirementEntry.h"

#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"

void SkillRequirementEntry::SetupPlayer(Skill skill, int requirement)
{
    ShowLevel(skill, requirement, PlayerData::Instance().GetLevel(skill) >= requirement);
}

void SkillRequirementEntry::SetupClan(Skill skill, int requirement)
{
    if (const auto *guild = GuildManager::FindOurGuild())
        ShowLevel(skill, requirement, guild->GetLevelInSkill(skill) >= requirement);
}
