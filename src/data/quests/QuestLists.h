#pragma once

#include <functional>
#include <vector>

#include "base/DateTime.h"
#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "data/quests/QuestType.h"

struct JobTask;
struct QuestEntryInfo;

/// A filter for quests: returns true if a certain action of the player advances the quest.
using QuestFilter = std::function<bool(const QuestEntryInfo &)>;

namespace QuestFilters
{
/// Matches the quests that require this skilling or plundering task.
QuestFilter RequiresTask(TaskType type, int taskId);
QuestFilter RequiresKill(int monsterTaskId);
QuestFilter RequiresKillInSingleHit(int monsterTaskId);
QuestFilter RequiresDrop(int itemId);
/// Matches a single quest, because each quest has its own `QuestType`. Meant for quests that require no
/// certain item, task or monster, such as reading a scroll.
QuestFilter OfType(QuestType quest);
} // namespace QuestFilters

/// A quest of a player, with its progress.
struct NetworkQuestEntry {
    ::QuestType QuestType = {};
    ::QuestState QuestState = {};
    int Completions = 0;
    int RequiredCompletions = 0;

    bool IsCompleted() const { return Completions >= RequiredCompletions; }
    int CompletionsLeft() const { return RequiredCompletions - Completions; }
    /// True if the quest is completed and the player has not claimed the reward yet.
    bool HasReward() const { return QuestState == ::QuestState::CompletedRewardNotClaimed; }
    /// The progress from 0 to 1, or above 1 if the player has done more than required. Returns 0 if the quest
    /// requires nothing.
    float GetProgress() const;
};

/// A player's daily or weekly quests.
struct QuestList {
    std::vector<NetworkQuestEntry> Quests;
    int AvailableRerolls = 0;
    DateTime End; ///< when a new list replaces this one

    bool IsOver() const;
    /// The number of unclaimed rewards. Players can still claim them after the list has expired.
    int CountRewards() const;
    /// Returns `nullptr` if the list does not contain the quest.
    NetworkQuestEntry *Find(QuestType quest);
    const NetworkQuestEntry *Find(QuestType quest) const;
};

/// A task that an unfinished quest requires.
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
    /// Adds progress to all quests that match the filter. Returns false if there are none.
    bool AddProgress(const QuestFilter &filter, int times = 1);
    /// The tasks that the player's unfinished quests require. Tasks that use up materials come first, because
    /// the last task can continue after the quests only if it needs none.
    std::vector<QuestTask> GetTasksToDo() const;
    /// True if an unfinished quest requires kills of the monster.
    bool CountsKillsOf(int monsterTaskId) const;
};
