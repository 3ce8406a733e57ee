#include "server/pets/PetWork.h"

#include <limits>

#include "data/combat/WeightedItemLoot.h"
#include "data/skilling/PetDatabase.h"
#include "data/skilling/PetTasks.h"
#include "data/skilling/Plundering.h"

namespace
{
struct Haul {
    int ItemId = EnemyLoot::Nothing;
    int Amount = 0;
};

/// Nothing at all when the pet is caught.
std::optional<Haul> Plunder(const Player &player, const JobTask &task, Random &random)
{
    const float chance = Plundering::CalculatePlunderingTaskSuccessChance(
        task, [&](Skill skill) { return player.Pets.GetLevel(skill); });
    if (random.NextDouble() * 100 >= chance)
        return std::nullopt;
    WeightedItemLoot table(Random(std::uint64_t(random.Next(std::numeric_limits<int>::max()))));
    for (const auto &row : task.GetPlunderingLoot())
        table.AddEntry(row, row.Weight);
    const auto drop = table.GetLoot();
    return drop ? Haul{drop->ItemId, drop->ItemAmount} : Haul();
}

std::optional<Haul> BringHome(const Player &player, const JobTask &task, Random &random)
{
    if (player.PetTask->Skill == Skill::Plundering)
        return Plunder(player, task, random);
    return task.GetProduct() && task.ItemAmount > 0 ? Haul{task.ItemReward, task.ItemAmount} : Haul();
}

void Learn(Player &player, const JobTask &task)
{
    const float experience = PetTasks::GetExperience(task);
    player.Pets.Add(player.PetTask->Skill, experience);
    player.AddExperience(player.PetTask->Skill, PetTasks::GetPlayerExperienceShare(experience, task));
}

void AddTo(OrderedMap<int, int> &totals, int itemId, int amount)
{
    const auto *total = totals.Find(itemId);
    totals.Set(itemId, (total ? *total : 0) + amount);
}

void Note(PetOfflineProgression &progress, const PetCompletedTaskMessage &cycle, const JobTask &task)
{
    if (cycle.TaskFailed)
        return;
    if (cycle.RewardItemAmount > 0)
        AddTo(progress.ItemsReceived, cycle.RewardItemId, cycle.RewardItemAmount);
    for (const auto &[itemId, amount] : PetTasks::GetCosts(task))
        AddTo(progress.ItemsLost, itemId, amount);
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

/// The reward comes before the costs go: in another order it would find other slots than in the client.
PetWork::Cycle PetWork::Complete(Player &player, const JobTask &task, Random &random)
{
    Cycle cycle{{.Skill = player.PetTask->Skill, .TaskId = std::uint8_t(task.TaskId)}};
    auto &report = cycle.Report;
    const auto haul = BringHome(player, task, random);
    report.TaskFailed = !haul;
    report.RewardItemId = haul ? haul->ItemId : EnemyLoot::Nothing;
    report.RewardItemAmount = haul ? haul->Amount : 0;
    if (!haul)
        return cycle;
    Learn(player, task);
    cycle.RewardFits = haul->ItemId == EnemyLoot::Nothing || player.AddItem(haul->ItemId, haul->Amount);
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
