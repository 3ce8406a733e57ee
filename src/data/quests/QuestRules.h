#pragma once

#include "base/DateTime.h"
#include "data/quests/QuestDatabase.h"

struct JobTask;

/// Rules for quests, shared by client and server.
namespace QuestRules
{
/// The number of free inventory slots that the player needs to claim a quest's reward: one for an item and
/// one for a pet. Required for every quest, whatever its reward.
constexpr int SlotsNeededToClaim = 2;

/// The type of the task that the quest requires. Recognises smelting by the `QuestType`, because smelting and
/// smithing share a skill and task ids.
std::optional<TaskType> GetTargetTaskType(const QuestEntryInfo &quest);
/// The task that the quest requires; `nullptr` if it requires something else.
const JobTask *FindTargetTask(const QuestEntryInfo &quest);
bool IsTarget(const QuestEntryInfo &quest, TaskType type, int taskId);
/// The monster that the quest requires; `nullptr` if there is none.
const JobTask *FindTargetMonster(const QuestEntryInfo &quest);

/// True for a weekly quest of a kind that can also be daily. It requires more completions than the daily
/// quest and gives a larger reward.
bool IsExtendedToAWeek(const QuestEntryInfo &quest, QuestPeriodType period);
/// The multiplier for the quest's rewards.
int GetRewardModifier(const QuestEntryInfo &quest, QuestPeriodType period);
/// The probability that the reward includes a pet, in percent.
double GetPetChance(const QuestEntryInfo &quest, QuestPeriodType period);
/// The pets that the reward can include.
std::vector<int> GetPetItemIds(const QuestEntryInfo &quest);

/// A task, and whether the player uses consumables for it.
struct TaskWithConsumables {
    const JobTask *Task = nullptr;
    bool UsesConsumables = false;
};
/// True if the player uses consumables for `next`, the task that starts automatically after a quest. Repeats
/// the player's choice from before the quests if the task is the same. Otherwise keeps the current choice if
/// both tasks train the same skill.
bool UsesConsumablesFor(const JobTask &next, const TaskWithConsumables &beforeQuests,
                        const TaskWithConsumables &current);

/// True if a player who was idle before the quests becomes idle again. Otherwise, the player continues with
/// the task of the last quest.
bool BecomesIdleAfter(QuestPlayerAction choice, const JobTask &lastTask);

/// The maximum number of quests that the game shows for the period.
size_t GetMaxQuestsShown(QuestPeriodType period);

/// The time when new quests start, in UTC: the next midnight for daily quests, the start of the next Monday
/// for weekly quests.
DateTime GetNextReset(QuestPeriodType period, DateTime now);
} // namespace QuestRules
