#pragma once

#include "base/DateTime.h"
#include "data/quests/QuestDatabase.h"

struct JobTask;

/// What client and server compute alike about a player's quests.
namespace QuestRules
{
/// Whatever the reward is, gold included: a pet may come with it.
constexpr int SlotsNeededToClaim = 2;

/// The kind of task that the quest sends the player to. Smelting and smithing train one skill, and their
/// tasks have the same numbers, but the quests for bars are known.
std::optional<TaskType> GetTargetTaskType(const QuestEntryInfo &quest);
/// The task whose completions the quest counts; null when it counts something else.
const JobTask *FindTargetTask(const QuestEntryInfo &quest);
bool IsTarget(const QuestEntryInfo &quest, TaskType type, int taskId);
/// The monster that it sends the player to; null for a quest that names none.
const JobTask *FindTargetMonster(const QuestEntryInfo &quest);

/// Whether it runs for a week, though it could have run for a day: then it asks for more, and brings more.
bool IsStretched(const QuestEntryInfo &quest, QuestPeriodType period);
/// By how much its rewards grow.
int GetRewardModifier(const QuestEntryInfo &quest, QuestPeriodType period);
/// In percent.
double GetPetChance(const QuestEntryInfo &quest, QuestPeriodType period);
/// The pets that it may bring.
std::vector<int> GetPetItemIds(const QuestEntryInfo &quest);

/// A task, and whether he uses up consumables there.
struct TaskWithConsumables {
    const JobTask *Task = nullptr;
    bool Eats = false;
};
/// Whether he does so at a task to which a quest leads him, where nobody asks him. He has chosen it for what
/// he did before the quests, and for the one that he is at.
bool UsesConsumablesAt(const JobTask &next, const TaskWithConsumables &before,
                       const TaskWithConsumables &now);

/// Whether he rests after his last quest when there is nothing to which he could go back. Who would have gone
/// on with more quests stays at its task, unless that uses up his things.
bool StopsAfter(QuestPlayerAction choice, const JobTask &last);

/// That a player is shown at once for the day or the week.
size_t MaxShown(QuestPeriodType period);

/// Midnight, or the next Monday's, UTC.
DateTime GetNextReset(QuestPeriodType period, DateTime now);
} // namespace QuestRules
