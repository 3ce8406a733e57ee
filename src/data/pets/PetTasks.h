#pragma once

#include "data/skilling/JobTask.h"

/// Rules for tasks that a pet does while the player does something else. The player's boosts, upgrades and
/// consumables do not apply to them.
namespace PetTasks
{
/// The type of the tasks that the pet can do; `std::nullopt` for combat pets, which cannot do tasks.
std::optional<TaskType> GetTaskType(Skill petSkill);
/// The tasks that the pet of the skill `petSkill` can do, in the order of the game data.
std::vector<const JobTask *> GetTasks(Skill petSkill);
/// Finds a task by its id. Returns `nullptr` if the pet of the skill `petSkill` cannot do the task.
const JobTask *FindTask(Skill petSkill, int taskId);

/// Milliseconds per cycle; 0 for a task that a pet cannot finish.
float GetCycleTimeMs(const JobTask &task);
/// The experience that the pet gains per cycle.
float GetExperience(const JobTask &task);
/// The player gains this percentage of the pet's experience in the same skill.
int GetPlayerSharePercentage(const JobTask &task);
float GetPlayerExperienceShare(float petExperience, const JobTask &task);
/// The items that a cycle takes from the inventory. Pets do not pay gold.
std::vector<ItemIdWithCost> GetCosts(const JobTask &task);
} // namespace PetTasks
