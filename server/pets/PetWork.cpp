#include "server/pets/PetWork.h"

#include "base/MapValues.h"
#include "data/pets/PetDatabase.h"
#include "data/pets/PetTasks.h"
#include "data/skilling/Plundering.h"
#include "server/skilling/TaskRolls.h"

namespace
{
PlunderOutcome BringHome(const Player &player, const JobTask &task, Random &random)
{
    if (player.PetTask->Skill == Skill::Plundering)
        return TaskRolls::RollPlunder(task,
                                      Plundering::CalculatePlunderingTaskSuccessChance(
                                          task, [&](Skill skill) { return player.Pets.GetLevel(skill); }),
                                      random);
    return task.GetProduct() && task.ItemAmount > 0 ? PlunderOutcome{true, task.ItemReward, task.ItemAmount}
                                                    : PlunderOutcome{true};
}

void Learn(Player &player, const JobTask &task)
{
    const float experience = PetTasks::GetExperience(task);
    player.Pets.Add(player.PetTask->Skill, experience);
    player.AddExperience(player.PetTask->Skill, PetTasks::GetPlayerExperienceShare(experience, task));
}

void Note(PetOfflineProgression &progress, const PetCompletedTaskMessage &cycle, const JobTask &task)
{
    if (cycle.TaskFailed)
        return;
    if (cycle.RewardItemAmount > 0)
        FindOrAdd(progress.ItemsReceived, cycle.RewardItemId) += cycle.RewardItemAmount;
    for (const auto &[itemId, amount] : PetTasks::GetCosts(task))
        FindOrAdd(progress.ItemsLost, itemId) += amount;
}
} // namespace

const JobTask *PetWork::FindWorkableTask(const Player &player)
{
    const auto *task =
        player.PetTask ? PetTasks::FindTask(player.PetTask->Skill, player.PetTask->TaskId) : nullptr;
    const bool goesOn = task && PetTasks::GetCycleTimeMs(*task) > 0 && task->PetCanAfford(1, player) &&
                        PetDatabase::PetOfSkillTypeIsOwned(player.PetTask->Skill, player);
    return goesOn ? task : nullptr;
}

/// Adds the reward before it removes the costs, so that all items get the same slots as on the client.
PetWork::Cycle PetWork::Complete(Player &player, const JobTask &task, Random &random)
{
    Cycle cycle{{.Skill = player.PetTask->Skill, .TaskId = std::uint8_t(task.TaskId)}};
    auto &report = cycle.Report;
    const auto haul = BringHome(player, task, random);
    report.TaskFailed = !haul.Succeeds;
    report.RewardItemId = haul.ItemId;
    report.RewardItemAmount = haul.ItemAmount;
    if (!haul.Succeeds)
        return cycle;
    Learn(player, task);
    cycle.RewardFits = haul.ItemId == EnemyLoot::Nothing || player.AddItem(haul.ItemId, haul.ItemAmount);
    if (!cycle.RewardFits)
        return cycle;
    for (const auto &[itemId, amount] : PetTasks::GetCosts(task))
        player.RemoveItem(itemId, amount);
    report.StopTask = !task.PetCanAfford(1, player);
    return cycle;
}

void PetWork::CatchUp(Player &player, double cyclesInTime, Random &random, LoginDataMessage &snapshot)
{
    const auto *task = FindWorkableTask(player);
    if (!task || cyclesInTime < 1)
        return;
    const auto skill = player.PetTask->Skill;
    const double before = player.Pets.Of(skill);
    auto &progress = snapshot.PetOfflineProgress.emplace();
    progress.Skill = skill;
    progress.TaskId = task->TaskId;
    progress.OldLevel = std::uint8_t(player.Pets.GetLevel(skill));
    for (auto cycles = std::int64_t(cyclesInTime); cycles > 0 && FindWorkableTask(player); --cycles) {
        const auto [report, fits] = Complete(player, *task, random);
        if (fits)
            Note(progress, report, *task);
        else
            player.PetTask.reset();
    }
    progress.ExperienceReceived = float(player.Pets.Of(skill) - before);
    progress.NewLevel = std::uint8_t(player.Pets.GetLevel(skill));
}
