#include "data/skilling/SkillManager.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "base/EnumKey.h"
#include "base/NumericExtensions.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/LocalizationManager.h"

void SkillManager::SetLevelExperienceRequirements()
{
    const int maxLevel = std::max(0, SettingsDatabase::SharedSettings().MaxSkillLevel);
    constexpr double highest = std::numeric_limits<int>::max();
    EXP_TABLE.assign(size_t(maxLevel) + 1, 0);
    double sum = 0;
    for (int level = 2; level <= maxLevel; ++level) {
        sum += std::floor(300 * std::exp2(level / 7) + level);
        EXP_TABLE[size_t(level)] = int(std::min(highest, std::floor(sum * 0.25)));
    }
}

int SkillManager::GetLevelForExperience(double experience)
{
    const auto above =
        std::ranges::upper_bound(EXP_TABLE, experience, {}, [](int entry) { return double(entry); });
    return above == EXP_TABLE.begin() ? 1 : int(above - EXP_TABLE.begin()) - 1;
}

int SkillManager::GetExperienceForLevel(int level)
{
    const int highest = int(EXP_TABLE.size()) - 1;
    return highest < 0 ? 0 : EXP_TABLE[size_t(std::clamp(level, 0, highest))];
}

int SkillManager::GetMaxTotalLevel()
{
    const auto trainedSkills = int(MembersOf<Skill>().All().size()) - 1;
    return SettingsDatabase::SharedSettings().MaxSkillLevel * trainedSkills;
}

OrderedMap<Skill, double> SkillManager::GetStartingExperiences()
{
    OrderedMap<Skill, double> experiences;
    for (const auto &member : MembersOf<Skill>().All())
        if (const auto skill = Skill(member.value); skill != Skill::None)
            experiences.Add(skill, skill == Skill::Health ? STARTING_HEALTH_EXPERIENCE : 0);
    return experiences;
}

double SkillManager::AddExperience(double total, float gain)
{
    const float rounded = NumericExtensions::SafeRoundToOneDecimal(gain);
    const double limit = SettingsDatabase::SharedSettings().MaxPlayerSkillExperience;
    return rounded > 0 ? std::min(total + rounded, limit) : total;
}

Skill SkillManager::GetSkillTypeFromTaskType(TaskType type)
{
    return EnumFromName<Skill>(EnumName(type)).value_or(Skill::None);
}

std::optional<TaskType> SkillManager::TryGetTaskTypeBySkill(Skill skill)
{
    return IsCombatSkill(skill) ? TaskType::Combat : EnumFromName<TaskType>(EnumName(skill));
}

bool SkillManager::IsCombatSkill(Skill skill)
{
    return skill >= Skill::Rigour && skill <= Skill::Health;
}

std::string SkillManager::GetLocalizedName(Skill skill)
{
    return LocalizationManager::GetLocalizedValue(EnumKey(skill));
}

std::string SkillManager::GetIconName(Skill skill)
{
    return "SkillTaskIcons/" + EnumName(skill);
}

std::string SkillManager::GetSkillBoostDescriptionLocalized(Skill skill)
{
    using LocalizationManager::GetLocalizedValue;
    if (skill == Skill::Defence)
        return GetLocalizedValue("combat_defence_boost_description");
    if (IsCombatSkill(skill))
        return GetLocalizedValue("combat_boost_description");
    return GetLocalizedValue(skill == Skill::Enchanting ? "increased_experience" : "skill_boost_description");
}
