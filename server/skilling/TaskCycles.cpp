#include "server/skilling/TaskCycles.h"

#include <algorithm>

#include "data/skilling/TaskDatabase.h"

bool TaskCycles::CanPayFor(const Player &player, const JobTask &task)
{
    return task.CanAfford(1, player) &&
           std::ranges::all_of(task.GetCostsOfCompletion(player), [&](const ItemIdWithCost &cost) {
               return player.GetItemAmount(cost.Item) >= cost.Amount;
           });
}

bool TaskCycles::HasRoomFor(const Player &player, const JobTask &task)
{
    const int yield = task.GetYield(player);
    return !task.GetProduct() || yield <= 0 || player.CanAddItem(task.ItemReward, yield);
}

const JobTask *TaskCycles::FindActiveTask(const Player &player)
{
    const auto *task =
        player.Task ? TaskDatabase::FindTask(player.Task->TaskType, player.Task->TaskId) : nullptr;
    const bool canContinue = task && !task->Disabled && CanPayFor(player, *task) && HasRoomFor(player, *task);
    return canContinue ? task : nullptr;
}

TaskCompletion TaskCycles::NextCompletion(const Player &player, const JobTask &task)
{
    return {.Task = task,
            .ItemAmount = task.GetProduct() ? task.GetYield(player) : 0,
            .UpgradeInteraction = task.Skill == Skill::Plundering ? TaskUpgradeInteraction::UpgradeSaveCosts
                                                                  : TaskUpgradeInteraction::None,
            .RunningTaskType = player.Task->TaskType,
            .Consumable = player.Task->UseInventoryConsumables
                              ? ConsumableBoost::Find(player.Inventory, task.Skill)
                              : std::nullopt};
}

void TaskCycles::Apply(Player &player, const TaskCompletion &completion)
{
    for (const auto &[skill, amount] : completion.GetExperience(player))
        player.AddExperience(skill, amount);
    player.Apply(completion.GetItems(player));
}
