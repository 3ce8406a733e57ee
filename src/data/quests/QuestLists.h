#pragma once

#include <functional>
#include <vector>

#include "base/DateTime.h"
#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "data/quests/QuestType.h"

struct JobTask;
struct QuestEntryInfo;

/// What a player has done, asked of each quest: whether it counts that.
using QuestTrigger = std::function<bool(const QuestEntryInfo &)>;

namespace QuestTriggers
{
/// Plundering, too.
QuestTrigger CompleteTask(TaskType type, int taskId);
QuestTrigger Kill(int monsterTaskId);
QuestTrigger KillInSingleHit(int monsterTaskId);
QuestTrigger FindDrop(int itemId);
/// What a quest without a target asks for, such as reading a scroll.
QuestTrigger Do(QuestType quest);
} // namespace QuestTriggers

/// A quest that a player has, and how far he is.
struct NetworkQuestEntry {
    ::QuestType QuestType = {};
    ::QuestState QuestState = {};
    int Completions = 0;
    int RequiredCompletions = 0;

    bool IsCompleted() const { return Completions >= RequiredCompletions; }
    int CompletionsLeft() const { return RequiredCompletions - Completions; }
    /// Which is still to be claimed.
    bool HasReward() const { return QuestState == ::QuestState::CompletedRewardNotClaimed; }
    /// 0 for a quest that asks for nothing, and more than 1 beyond what it asks for.
    float GetProgress() const;
};

/// A player's quests for one day or one week.
struct QuestList {
    std::vector<NetworkQuestEntry> Quests;
    int AvailableRerolls = 0;
    DateTime End; ///< from when on another list takes its place

    bool IsOver() const;
    /// How many can be claimed, also when its day is over.
    int CountRewards() const;
    /// Null for a quest that is not in it.
    NetworkQuestEntry *Find(QuestType quest);
    const NetworkQuestEntry *Find(QuestType quest) const;
};

/// What a quest that is still to be done asks for.
struct QuestTask {
    ::TaskType TaskType = {};
    const JobTask *Task = nullptr;
    int Left = 0; ///< completions
    const QuestEntryInfo *Quest = nullptr;
};

/// All of a player's quests. Client and server both keep them in this.
struct QuestLists {
    OrderedMap<QuestPeriodType, QuestList> ByPeriod;

    /// Null without a list that is not over yet.
    QuestList *Find(QuestPeriodType period);
    const QuestList *Find(QuestPeriodType period) const;
    int CountRewards() const;
    /// Moves on each quest that counts the deed, and answers whether there was one.
    bool Count(const QuestTrigger &deed, int times = 1);
    /// In their order. Quests that ask for something else than a task are left out.
    std::vector<QuestTask> GetTasksToDo() const;
    /// Whether one that is not complete yet counts kills of that monster.
    bool NeedKillOf(int monsterTaskId) const;
};
