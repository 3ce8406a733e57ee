#include "data/quests/QuestLists.h"

#include <algorithm>

#include "base/Record.h"
#include "data/quests/QuestRules.h"
#include "data/skilling/JobTask.h"
#include "data/skilling/SkillManager.h"
#include "engine/GameTime.h"

MESSAGE_RECORD(NetworkQuestEntry, QuestType, QuestState, Completions, RequiredCompletions)

namespace
{
QuestFilter HasTarget(int QuestEntryInfo::*target, int id)
{
    return [=](const QuestEntryInfo &quest) { return quest.*target == id && id != QuestEntryInfo::NoTarget; };
}

bool AddCompletions(NetworkQuestEntry &entry, const QuestEntryInfo &quest, int times)
{
    // Plundering quests continue to count after they are completed.
    const int counted =
        quest.Skill == Skill::Plundering ? times : std::clamp(entry.CompletionsLeft(), 0, times);
    entry.Completions += counted;
    return counted > 0;
}
} // namespace

QuestFilter QuestFilters::RequiresTask(TaskType type, int taskId)
{
    return [=](const QuestEntryInfo &quest) { return QuestRules::IsTarget(quest, type, taskId); };
}

QuestFilter QuestFilters::RequiresKill(int monsterTaskId)
{
    return [hasTarget = HasTarget(&QuestEntryInfo::IncrementCompletionsOnEnemyKilledId, monsterTaskId)](
               const QuestEntryInfo &quest) {
        return hasTarget(quest) && SkillManager::IsCombatSkill(quest.Skill);
    };
}

QuestFilter QuestFilters::RequiresKillInSingleHit(int monsterTaskId)
{
    return HasTarget(&QuestEntryInfo::IncrementCompletionsOnEnemyKilledInSingleHitId, monsterTaskId);
}

QuestFilter QuestFilters::RequiresDrop(int itemId)
{
    return HasTarget(&QuestEntryInfo::IncrementCompletionsOnItemIdDrop, itemId);
}

QuestFilter QuestFilters::OfType(QuestType type)
{
    return [=](const QuestEntryInfo &quest) { return quest.QuestType == type; };
}

float NetworkQuestEntry::GetProgress() const
{
    return RequiredCompletions == 0 ? 0 : float(Completions) / float(RequiredCompletions);
}

bool QuestList::IsOver() const
{
    return GameTime::Now() >= End;
}

int QuestList::CountRewards() const
{
    return int(std::ranges::count_if(Quests, &NetworkQuestEntry::HasReward));
}

const NetworkQuestEntry *QuestList::Find(QuestType quest) const
{
    const auto found = std::ranges::find(Quests, quest, &NetworkQuestEntry::QuestType);
    return found == Quests.end() ? nullptr : &*found;
}

NetworkQuestEntry *QuestList::Find(QuestType quest)
{
    return const_cast<NetworkQuestEntry *>(std::as_const(*this).Find(quest));
}

const QuestList *QuestLists::Find(QuestPeriodType period) const
{
    const auto *list = ByPeriod.Find(period);
    return list && !list->IsOver() ? list : nullptr;
}

QuestList *QuestLists::Find(QuestPeriodType period)
{
    return const_cast<QuestList *>(std::as_const(*this).Find(period));
}

int QuestLists::CountRewards() const
{
    int rewards = 0;
    for (const auto &[period, list] : ByPeriod)
        rewards += list.CountRewards();
    return rewards;
}

bool QuestLists::AddProgress(const QuestFilter &filter, int times)
{
    bool counted = false;
    for (auto &[period, list] : ByPeriod) {
        if (list.IsOver())
            continue;
        for (auto &entry : list.Quests)
            if (const auto *quest = QuestDatabase::TryLoadQuestByType(entry.QuestType);
                quest && filter(*quest))
                counted |= AddCompletions(entry, *quest, times);
    }
    return counted;
}

std::vector<QuestTask> QuestLists::GetTasksToDo() const
{
    std::vector<QuestTask> tasks;
    for (const auto &[period, list] : ByPeriod)
        for (const auto &entry : list.Quests) {
            const auto *quest = QuestDatabase::TryLoadQuestByType(entry.QuestType);
            const auto *task = quest ? QuestRules::FindTargetTask(*quest) : nullptr;
            if (task && entry.QuestState == QuestState::InProgress && !list.IsOver())
                tasks.push_back(
                    {*QuestRules::GetTargetTaskType(*quest), task, entry.CompletionsLeft(), quest});
        }
    std::ranges::stable_partition(tasks, [](const QuestTask &task) { return !task.Task->Costs.empty(); });
    return tasks;
}

bool QuestLists::CountsKillsOf(int monsterTaskId) const
{
    return std::ranges::any_of(ByPeriod, [&](const auto &periodAndList) {
        const auto &list = periodAndList.second;
        return !list.IsOver() && std::ranges::any_of(list.Quests, [&](const NetworkQuestEntry &entry) {
            const auto *quest =
                entry.IsCompleted() ? nullptr : QuestDatabase::TryLoadQuestByType(entry.QuestType);
            return quest && quest->IncrementCompletionsOnEnemyKilledId == monsterTaskId;
        });
    });
}
