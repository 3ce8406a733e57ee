#pragma once

#include "data/skilling/JobTask.h"

/// What pets work on beside their owner. No boost, upgrade or consumable of his touches it.
namespace PetTasks
{
/// None for combat pets, which never work.
std::optional<TaskType> GetTaskType(Skill petSkill);
/// What a pet of that skill can be set to, in the order of the game data.
std::vector<const JobTask *> GetTasks(Skill petSkill);
/// Null for a task that is not among them.
const JobTask *FindTask(Skill petSkill, int taskId);

/// One cycle in milliseconds; 0 for a task that no pet can finish.
float GetCycleTimeMs(const JobTask &task);
/// What a cycle teaches the pet.
float GetExperience(const JobTask &task);
/// What its owner learns in the pet's skill meanwhile, in percent.
int GetPlayerSharePercentage(const JobTask &task);
float GetPlayerExperienceShare(float petExperience, const JobTask &task);
/// What a cycle takes from the inventory. Pets pay no gold.
std::vector<ItemIdWithCost> GetCosts(const JobTask &task);
} // namespace PetTasks
