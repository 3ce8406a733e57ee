#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "data/Enums.h"

/// What holds for skills in general: the experience that each level takes, and which skill is which.
namespace SkillManager
{
/// The experience at which each level begins, from level 0 to the highest.
inline std::vector<int> EXP_TABLE;
/// Level 10: nobody begins with less health.
inline constexpr double STARTING_HEALTH_EXPERIENCE = 1093;

/// Works the table out from the game's settings.
void SetLevelExperienceRequirements();

int GetLevelForExperience(double experience);
/// Levels above the highest count as the highest.
int GetExperienceForLevel(int level);
int GetMaxTotalLevel();
/// Of a new player, for each skill that can be trained.
OrderedMap<Skill, double> GetStartingExperiences();
/// The total after a gain, which is rounded to one decimal place. It ends at the game's limit.
double AddExperience(double total, float gain);

/// The skill of the same name; `None` for smelting and combat, which have no skill of their own.
Skill GetSkillTypeFromTaskType(TaskType type);
/// The other way round; `Combat` for all combat skills.
std::optional<TaskType> TryGetTaskTypeBySkill(Skill skill);
bool IsCombatSkill(Skill skill);
/// The skill's name in the player's language, and the name of its icon.
std::string GetLocalizedName(Skill skill);
std::string GetIconName(Skill skill);
std::string GetSkillBoostDescriptionLocalized(Skill skill);
} // namespace SkillManager
