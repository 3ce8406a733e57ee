#include "data/raids/RaidActivities.h"

#include <algorithm>
#include <iterator>

#include "data/items/ItemDatabase.h"
#include "data/raids/CitadelFortress.h"
#include "data/skilling/SkillManager.h"
#include "data/skilling/TaskDatabase.h"

namespace
{
/// The activities of both raids, in display order. The last value is `HasTaskChoice`.
constexpr RaidActivity Activities[] = {
    {RaidType::ReckoningOfTheGods, TaskType::Mining, false},
    {RaidType::ReckoningOfTheGods, TaskType::Smelting, true},
    {RaidType::ReckoningOfTheGods, TaskType::Woodcutting, false},
    {RaidType::ReckoningOfTheGods, TaskType::Crafting, true},
    {RaidType::ReckoningOfTheGods, TaskType::Fishing, false},
    {RaidType::ReckoningOfTheGods, TaskType::Cooking, false},
    {RaidType::ReckoningOfTheGods, TaskType::Foraging, true},
    {RaidType::ReckoningOfTheGods, TaskType::Plundering, false},
    {RaidType::GuardiansOfTheCitadel, TaskType::Mining, false},
    {RaidType::GuardiansOfTheCitadel, TaskType::Woodcutting, false},
    {RaidType::GuardiansOfTheCitadel, TaskType::Foraging, false},
    {RaidType::GuardiansOfTheCitadel, TaskType::Crafting, true},
    {RaidType::GuardiansOfTheCitadel, TaskType::Carpentry, true},
    {RaidType::GuardiansOfTheCitadel, TaskType::Brewing, true},
};
} // namespace

std::vector<RaidActivity> RaidActivity::Of(::RaidType raid)
{
    std::vector<RaidActivity> found;
    std::ranges::copy_if(Activities, std::back_inserter(found),
                         [&](const RaidActivity &activity) { return activity.RaidType == raid; });
    return found;
}

const RaidActivity *RaidActivity::Find(::RaidType raid, ::TaskType type)
{
    const auto *found = std::ranges::find_if(Activities, [&](const RaidActivity &activity) {
        return activity.RaidType == raid && activity.TaskType == type;
    });
    return found == std::end(Activities) ? nullptr : found;
}

::TaskType RaidActivity::GetTaskType(::TaskType activity)
{
    return activity == ::TaskType::Smelting ? ::TaskType::Smithing : activity;
}

const JobTask *RaidActivity::FindTask(::TaskType activity, int taskId)
{
    return TaskDatabase::FindTask(GetTaskType(activity), taskId);
}

std::vector<const JobTask *> RaidActivity::GetTaskChoices(::TaskType activity)
{
    // Players brew only in the citadel raid, and most potions do not protect the fortress.
    const auto isUseful = [activity](const Item *product) {
        return product &&
               (activity != ::TaskType::Brewing || CitadelFortress::FindEnemyTypeOfPotion(*product));
    };
    std::vector<const JobTask *> choices;
    if (const auto *tasks = TaskDatabase::Tasks.Find(GetTaskType(activity)))
        for (const auto &[taskId, task] : *tasks)
            if (!task->Disabled && task->BaseTime > 0 && isUseful(task->GetProduct()))
                choices.push_back(task);
    return choices;
}

std::vector<ItemIdWithCost> RaidActivity::GetCosts(const JobTask &task)
{
    auto costs = task.Costs;
    std::erase_if(costs, [](const ItemIdWithCost &cost) {
        const auto *item = ItemDatabase::FindItem(cost.Item);
        return !item || cost.Item == ItemDatabase::GOLD_ITEM_ID || item->AssociatedSkill == Skill::Farming;
    });
    return costs;
}

/// Plundering always gives the same experience. Other activities give a part of the task's experience.
RaidExperience::RaidExperience(::TaskType activity, const JobTask *task)
{
    constexpr float experienceFactor = 0.25f, plunderingExperience = 25;
    Skill = SkillManager::GetSkillTypeFromTaskType(RaidActivity::GetTaskType(activity));
    if (activity == ::TaskType::Plundering)
        Experience = plunderingExperience;
    else if (task)
        Experience = task->ExpReward * experienceFactor;
}
