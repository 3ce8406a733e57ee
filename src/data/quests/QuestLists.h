#pragma once

#include <functional>
#include <vector>

#include "base/DateTime.h"
#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "data/quests/QuestType.h"

struct JobTask;
struct QuestEntryInfo;

/// An action of the player, expressed as a filter: returns true for the quests that count the action.
using QuestTrigger = std::function<bool(const QuestEntryInfo &)>;

namespace QuestTriggers
{
/// Also applies to plundering.
QuestTrigger CompleteTask(TaskType type, int taskId);
QuestTrigger Kill(int monsterTaskId);
QuestTrigger KillInSingleHit(int monsterTaskId);
QuestTrigger FindDrop(int itemId);
/// For quests without a target, such as reading a scroll.
QuestTrigger Do(QuestType quest);
} // namespace QuestTriggers

/// A quest of a player, with its progress.
struct NetworkQuestEntry {
    ::QuestType QuestType = {};
    ::QuestState QuestState = {};
    int Completions = 0;
    int RequiredCompletions = 0;

    bool IsCompleted() const { return Completions >= RequiredCompletions; }
    int CompletionsLeft() const { return RequiredCompletions - Completions; }
    /// True if the player has not claimed the reward yet.
    bool HasReward() const { return QuestState == ::QuestState::CompletedRewardNotClaimed; }
    /// From 0 to 1, or more if the player has done more than required. Returns 0 if the quest requires
    /// nothing.
    float GetProgress() const;
};

/// A player's daily or weekly quests.
struct QuestList {
    std::vector<NetworkQuestEntry> Quests;
    int AvailableRerolls = 0;
    DateTime End; ///< a new list replaces this one afterwards

    bool IsOver() const;
    /// The number of rewards that the player can claim, also after the end of the list.
    int CountRewards() const;
    /// Returns `nullptr` if the list does not contain the quest.
    NetworkQuestEntry *Find(QuestType quest);
    const NetworkQuestEntry *Find(QuestType quest) const;
};

/// An unfinished quest that requires a task.
struct QuestTask {
    ::TaskType TaskType = {};
    const JobTask *Task = nullptr;
    int Left = 0; ///< remaining completions
    const QuestEntryInfo *Quest = nullptr;
};

/// All daily and weekly quests of a player. Shared by client and server.
struct QuestLists {
    OrderedMap<QuestPeriodType, QuestList> ByPeriod;

    /// Returns `nullptr` if there is no list for the period, or if it has ended.
    QuestList *Find(QuestPeriodType period);
    const QuestList *Find(QuestPeriodType period) const;
    int CountRewards() const;
    /// Adds progress to all quests that count the action. Returns false if no quest does.
    bool Count(const QuestTrigger &action, int times = 1);
    /// In the order of the quests. Leaves out quests that do not require a task.
    std::vector<QuestTask> GetTasksToDo() const;
    /// True if an unfinished quest counts kills of the monster.
    bool CountsKillsOf(int monsterTaskId) const;
};
