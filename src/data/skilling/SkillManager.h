#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "data/Enums.h"

/// Properties of skills: the experience for each level, task types, names and icons.
namespace SkillManager
{
/// The experience that each level requires. The index is the level.
inline std::vector<int> EXP_TABLE;
/// The experience for level 10, with which players start in `Health`.
inline constexpr double STARTING_HEALTH_EXPERIENCE = 1093;

/// Calculates `EXP_TABLE` from the game settings.
void SetLevelExperienceRequirements();

int GetLevelForExperience(double experience);
/// The experience that a level requires. Levels above the highest one count as the highest.
int GetExperienceForLevel(int level);
int GetMaxTotalLevel();
/// The experience of a new player in every skill except `None`.
OrderedMap<Skill, double> GetStartingExperiences();
/// Returns the total experience after a gain. The gain is rounded to one decimal place, and the total has a
/// maximum.
double AddExperience(double total, float gain);

/// The skill that the tasks of this type train. Returns `None` for smelting and combat, which have no skill
/// of their own.
Skill GetSkillTypeFromTaskType(TaskType type);
/// The type of the tasks that train the skill. Returns `Combat` for all combat skills.
std::optional<TaskType> TryGetTaskTypeBySkill(Skill skill);
bool IsCombatSkill(Skill skill);
std::string GetLocalizedName(Skill skill);
std::string GetIconName(Skill skill);
std::string GetSkillBoostDescriptionLocalized(Skill skill);
} // namespace SkillManager
