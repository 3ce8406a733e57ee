#include "server/clanevents/ClanEventTypes.h"

#include <algorithm>
#include <array>

#include "data/clanevents/ClanEventRules.h"
#include "data/skilling/SkillManager.h"

namespace
{
constexpr std::array GatheringSkills = {Skill::Mining, Skill::Woodcutting, Skill::Fishing, Skill::Foraging,
                                        Skill::Farming};
constexpr std::array CraftingSkills = {Skill::Carpentry, Skill::Smithing, Skill::Cooking, Skill::Crafting,
                                       Skill::Brewing};
} // namespace

Skill ClanEventTypes::RollSkill(ClanEventType type, Random &random)
{
    if (ClanEventRules::IsCombatEvent(type))
        return Skill::Strength;
    const auto &skills = type == ClanEventType::Gathering ? GatheringSkills : CraftingSkills;
    return skills[size_t(random.Next(int(skills.size())))];
}

ClanEventType ClanEventTypes::TypeFor(Skill skill)
{
    if (SkillManager::IsCombatSkill(skill))
        return ClanEventType::CombatBigExpDaily;
    return std::ranges::find(GatheringSkills, skill) == GatheringSkills.end() ? ClanEventType::Crafting
                                                                              : ClanEventType::Gathering;
}
