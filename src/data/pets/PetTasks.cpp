/*
 * Selects the tasks that a pet can do and works out their time, experience and costs. A pet's
 * skill leads to a task type and then to the task list, from which `FindTask` also picks, so a
 * task that is filtered out there cannot be found by its id either. Values made for pets take
 * precedence over the general ones of the task.
 */
#include "data/pets/PetTasks.h"

#include <algorithm>

#include "data/items/ItemDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "data/skilling/TaskDatabase.h"

std::optional<TaskType> PetTasks::GetTaskType(Skill petSkill)
{
    if (petSkill == Skill::None || SkillManager::IsCombatSkill(petSkill))
        return std::nullopt;
    return SkillManager::TryGetTaskTypeBySkill(petSkill);
}

std::vector<const JobTask *> PetTasks::GetTasks(Skill petSkill)
{
    std::vector<const JobTask *> list;
    const auto type = GetTaskType(petSkill);
    const auto *tasks = type ? TaskDatabase::Tasks.Find(*type) : nullptr;
    if (!tasks)
        return list;
    for (const auto &[id, task] : *tasks)
        if (!task->Disabled && (task->BaseTime > 0 || type == TaskType::Enchanting))
            list.push_back(task);
    return list;
}

const JobTask *PetTasks::FindTask(Skill petSkill, int taskId)
{
    const auto tasks = GetTasks(petSkill);
    const auto found = std::ranges::find(tasks, taskId, &JobTask::TaskId);
    return found == tasks.end() ? nullptr : *found;
}

float PetTasks::GetCycleTimeMs(const JobTask &task)
{
    // The modifier from the settings applies only to the base time, not to a custom time.
    return task.CustomPetTimeMs > 0
               ? task.CustomPetTimeMs
               : task.BaseTime * float(SettingsDatabase::SharedSettings().PetTaskLengthModifier);
}

float PetTasks::GetExperience(const JobTask &task)
{
    return task.CustomPetExpReward > 0 ? task.CustomPetExpReward : task.ExpReward;
}

int PetTasks::GetPlayerSharePercentage(const JobTask &task)
{
    const auto &settings = SettingsDatabase::SharedSettings();
    // This looks at all costs, including gold. A task that costs only gold thus counts as one with
    // costs, although `GetCosts` returns an empty list for it.
    return task.Costs.empty() ? settings.PlayerShareOfPetTaskWithoutCostsPercentage
                              : settings.PlayerShareOfPetTaskWithCostsPercentage;
}

float PetTasks::GetPlayerExperienceShare(float petExperience, const JobTask &task)
{
    // At a share of 25 %, 40 pet experience gives the player 10. Less than 1 pet experience gives
    // nothing.
    return petExperience < 1 ? 0 : petExperience * float(GetPlayerSharePercentage(task)) / 100;
}

std::vector<ItemIdWithCost> PetTasks::GetCosts(const JobTask &task)
{
    // This is a copy, because the gold must stay in the task's own costs.
    auto costs = task.Costs;
    std::erase_if(costs, [](const ItemIdWithCost &cost) { return cost.Item == ItemDatabase::GOLD_ITEM_ID; });
    return costs;
}
