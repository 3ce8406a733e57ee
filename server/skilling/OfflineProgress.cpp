#include "server/skilling/OfflineProgress.h"

#include <algorithm>
#include <limits>

#include "data/skilling/Plundering.h"
#include "server/skilling/Luck.h"
#include "server/skilling/Work.h"

namespace
{
using Report = SkillingOfflineProgressNetwork;

struct Totals {
    int Completions = 0;
    double Experience = 0;
    OrderedMap<int, std::int64_t> Taken;
    OrderedMap<int, std::int64_t> Given;
};

void AddUp(OrderedMap<int, std::int64_t> &totals, const std::vector<ItemChange> &changes, std::int64_t times)
{
    for (const auto &[itemId, amount] : changes)
        totals.Set(itemId, (totals.Contains(itemId) ? totals.At(itemId) : 0) + amount * times);
}

/// As many as the time, the materials and the room allow, and as a report can count.
std::int64_t CountCycles(const Player &player, const JobTask &task, double cyclesInTime)
{
    auto cycles = std::min({std::int64_t(cyclesInTime), Work::CompletionsPaidFor(player, task),
                            Work::CompletionsWithRoom(player, task)});
    for (const auto &cost : task.Costs)
        cycles = std::min<std::int64_t>(cycles, std::numeric_limits<int>::max() / std::max(1, cost.Amount));
    return cycles;
}

/// What the cycles cost is taken at once; what they bring is only added up.
void WorkAlike(Totals &totals, Player &player, const TaskCompletion &completion, std::int64_t cycles)
{
    const auto taken = completion.GetItemsTaken(player);
    totals.Completions += int(cycles);
    totals.Experience += double(completion.GetTaskExperience(player)) * double(cycles);
    AddUp(totals.Taken, taken, cycles);
    AddUp(totals.Given, completion.GetItemsGiven(), cycles);
    for (const auto &[itemId, amount] : taken)
        player.RemoveItem(itemId, amount * cycles);
}

/// Cycles are all alike until a consumable runs out, so they are done by the stretch.
Totals WorkCycles(Player &player, const JobTask &task, std::int64_t cycles)
{
    Totals totals;
    while (cycles > 0) {
        const auto completion = Work::NextCompletion(player, task);
        const auto stretch = completion.Consumable
                                 ? std::clamp<std::int64_t>(
                                       player.GetItemAmount(completion.Consumable->Item->ItemId), 1, cycles)
                                 : cycles;
        WorkAlike(totals, player, completion, stretch);
        cycles -= stretch;
    }
    return totals;
}

/// Each attempt has its own luck.
Totals PlunderCycles(Player &player, const JobTask &task, std::int64_t cycles, Random &random)
{
    Totals totals;
    const float chance = Plundering::CalculatePlunderingTaskSuccessChance(task, player);
    for (; cycles > 0; --cycles) {
        const auto plunder = Luck::RollPlunder(task, chance, random);
        if (!plunder.Succeeds)
            continue;
        WorkAlike(totals, player, Work::NextCompletion(player, task), 1);
        if (plunder.ItemId != EnemyLoot::Nothing)
            AddUp(totals.Given, {{plunder.ItemId, plunder.ItemAmount}}, 1);
    }
    return totals;
}

/// The client takes all losses before it adds the gains. In another order the slots would differ.
Report Book(const Totals &totals, Player &player, const JobTask &task)
{
    Report report;
    for (const auto &[itemId, amount] : totals.Taken) {
        report.ItemsLost.push_back(itemId);
        report.ItemsLostAmounts.push_back(int(amount));
    }
    for (const auto &[itemId, amount] : totals.Given) {
        if (!player.AddItem(itemId, amount))
            continue;
        report.ReceivedItemIds.push_back(itemId);
        report.ReceivedItemAmounts.push_back(int(amount));
    }
    if (totals.Experience > 0) {
        player.AddExperience(task.Skill, float(totals.Experience));
        report.OfflineProgressSkills = {task.Skill};
        report.OfflineExperiences = {float(totals.Experience)};
    }
    return report;
}
} // namespace

int CatchUpOnTask(Player &player, const JobTask &task, double cyclesInTime, Random &random,
                  LoginDataMessage &snapshot)
{
    const auto cycles = CountCycles(player, task, cyclesInTime);
    const auto totals = task.Skill == Skill::Plundering ? PlunderCycles(player, task, cycles, random)
                                                        : WorkCycles(player, task, cycles);
    const auto &report = snapshot.SkillingOfflineProgress.emplace(Book(totals, player, task));
    // The inventory is told as it was, and the client applies the report to it, but only one with gains.
    if (report.ReceivedItemIds.empty()) {
        const auto now = Snapshot(player);
        snapshot.InventoryJson = now.InventoryJson;
        snapshot.Gold = now.Gold;
    }
    return totals.Completions;
}
