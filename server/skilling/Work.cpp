#include "server/skilling/Work.h"

#include <algorithm>
#include <limits>

#include "data/inventory/InventoryLimits.h"
#include "data/skilling/TaskDatabase.h"

namespace
{
constexpr std::int64_t Unlimited = std::numeric_limits<std::int64_t>::max();
}

std::int64_t Work::CompletionsPaidFor(const Player &player, const JobTask &task)
{
    auto completions = task.CanAfford(1, player) ? Unlimited : 0;
    for (const auto &[item, amount] : task.GetCostsOfCompletion(player))
        if (amount > 0)
            completions = std::min(completions, player.GetItemAmount(item) / amount);
    return completions;
}

std::int64_t Work::CompletionsWithRoom(const Player &player, const JobTask &task)
{
    const int yield = task.GetYield(player);
    if (!task.GetProduct() || yield <= 0)
        return Unlimited;
    if (!player.CanAddItem(task.ItemReward, yield))
        return 0;
    return (InventoryLimits::LargestStack() - player.GetItemAmount(task.ItemReward)) / yield;
}

const JobTask *Work::FindWorkableTask(const Player &player)
{
    const auto *task =
        player.Task ? TaskDatabase::FindTask(player.Task->TaskType, player.Task->TaskId) : nullptr;
    const bool goesOn = task && !task->Disabled && CompletionsPaidFor(player, *task) > 0 &&
                        CompletionsWithRoom(player, *task) > 0;
    return goesOn ? task : nullptr;
}

TaskCompletion Work::NextCompletion(const Player &player, const JobTask &task)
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

void Work::Book(Player &player, const TaskCompletion &completion)
{
    for (const auto &[skill, amount] : completion.GetExperience(player))
        player.AddExperience(skill, amount);
    for (const auto &[itemId, amount] : completion.GetItemsTaken(player))
        player.RemoveItem(itemId, amount);
    for (const auto &[itemId, amount] : completion.GetItemsGiven())
        player.AddItem(itemId, amount);
}
