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
/// True if the player uses consumables for `next`, the task that starts automatically after a quest. If the
/// player did this task before the quests, returns whether consumables were used then. Otherwise, returns
/// whether the current task uses consumables and trains the same skill.
bool UsesConsumablesFor(const JobTask &next, const TaskWithConsumables &beforeQuests,
                        const TaskWithConsumables &current);

/// For a player who did nothing before the quests: true if the player becomes idle after the last quest. With
/// `AutoComplete`, the player continues with the task of the last quest if it needs no materials.
bool BecomesIdleAfter(QuestPlayerAction choice, const JobTask &lastTask);

/// The maximum number of quests that the game shows for the period.
size_t GetMaxQuestsShown(QuestPeriodType period);

/// The time when new quests start, in UTC: the next midnight for daily quests, the start of the next Monday
/// for weekly quests.
DateTime GetNextReset(QuestPeriodType period, DateTime now);
} // namespace QuestRules
