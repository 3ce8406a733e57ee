#include "server/pets/PetTaskCycles.h"

#include "base/MapValues.h"
#include "data/pets/PetDatabase.h"
#include "data/pets/PetTasks.h"
#include "data/skilling/Plundering.h"
#include "server/skilling/TaskRolls.h"

namespace
{
PlunderOutcome RollReward(const Player &player, const JobTask &task, Random &random)
{
    if (player.PetTask->Skill == Skill::Plundering)
        return TaskRolls::RollPlunder(task,
                                      Plundering::CalculatePlunderingTaskSuccessChance(
                                          task, [&](Skill skill) { return player.Pets.GetLevel(skill); }),
                                      random);
    return task.GetProduct() && task.ItemAmount > 0 ? PlunderOutcome{true, task.ItemReward, task.ItemAmount}
                                                    : PlunderOutcome{true};
}

void GiveExperience(Player &player, const JobTask &task)
{
    const float experience = PetTasks::GetExperience(task);
    player.Pets.Add(player.PetTask->Skill, experience);
    player.AddExperience(player.PetTask->Skill, PetTasks::GetPlayerExperienceShare(experience, task));
}

void AddToReport(PetOfflineProgression &progress, const PetCompletedTaskMessage &cycle, const JobTask &task)
{
    if (cycle.TaskFailed)
        return;
    if (cycle.RewardItemAmount > 0)
        FindOrAdd(progress.ItemsReceived, cycle.RewardItemId) += cycle.RewardItemAmount;
    for (const auto &[itemId, amount] : PetTasks::GetCosts(task))
        FindOrAdd(progress.ItemsLost, itemId) += amount;
}
} // namespace

const JobTask *PetTaskCycles::FindActiveTask(const Player &player)
{
    const auto *task =
        player.PetTask ? PetTasks::FindTask(player.PetTask->Skill, player.PetTask->TaskId) : nullptr;
    const bool canContinue = task && PetTasks::GetCycleTimeMs(*task) > 0 && task->PetCanAfford(1, player) &&
                             PetDatabase::PetOfSkillTypeIsOwned(player.PetTask->Skill, player);
    return canContinue ? task : nullptr;
}

/// Completes one cycle of the task. Adds the reward before it removes the costs, so that all items get the
/// same slots as on the client.
PetTaskCycles::Cycle PetTaskCycles::Complete(Player &player, const JobTask &task, Random &random)
{
    Cycle cycle{{.Skill = player.PetTask->Skill, .TaskId = std::uint8_t(task.TaskId)}};
    auto &report = cycle.Report;
    const auto reward = RollReward(player, task, random);
    report.TaskFailed = !reward.Succeeds;
    report.RewardItemId = reward.ItemId;
    report.RewardItemAmount = reward.ItemAmount;
    if (!reward.Succeeds)
        return cycle;
    GiveExperience(player, task);
    cycle.RewardFits =
        reward.ItemId == EnemyLoot::Nothing || player.AddItem(reward.ItemId, reward.ItemAmount);
    if (!cycle.RewardFits)
        return cycle;
    for (const auto &[itemId, amount] : PetTasks::GetCosts(task))
        player.RemoveItem(itemId, amount);
    report.StopTask = !task.PetCanAfford(1, player);
    return cycle;
}

void PetTaskCycles::CatchUp(Player &player, double maxCycles, Random &random, LoginDataMessage &snapshot)
{
    const auto *task = FindActiveTask(player);
    if (!task || maxCycles < 1)
        return;
    const auto skill = player.PetTask->Skill;
    const double experienceBefore = player.Pets.Of(skill);
    auto &progress = snapshot.PetOfflineProgress.emplace();
    progress.Skill = skill;
    progress.TaskId = task->TaskId;
    progress.OldLevel = std::uint8_t(player.Pets.GetLevel(skill));
    for (auto cycles = std::int64_t(maxCycles); cycles > 0 && FindActiveTask(player); --cycles) {
        const auto [report, fits] = Complete(player, *task, random);
        if (fits)
            AddToReport(progress, report, *task);
        else
            player.PetTask.reset();
    }
    progress.ExperienceReceived = float(player.Pets.Of(skill) - experienceBefore);
    progress.NewLevel = std::uint8_t(player.Pets.GetLevel(skill));
}
