#include "screens/player/GuildMemberSkillEntry.h"

#include "data/skilling/SkillManager.h"

void GuildMemberSkillEntry::Setup(::Skill skill, int level)
{
    Skill = skill;
    Level = level;
    skillName.SetIcon(SkillManager::GetIconName(skill));
    skillName.SetText(SkillManager::GetLocalizedName(skill));
    levelText.SetText(std::to_string(level));
}

int GuildMemberSkillEntry::ShowAll(Rows<GuildMemberSkillEntry> &tiles,
                                   const OrderedMap<::Skill, double> &experiences)
{
    int total = 0;
    tiles.Fill(SkillManager::GetStartingExperiences(), [&](GuildMemberSkillEntry &tile, const auto &entry) {
        const auto *experience = experiences.Find(entry.first);
        tile.Setup(entry.first, experience ? SkillManager::GetLevelForExperience(*experience) : 1);
        total += tile.Level;
    });
    return total;
}
