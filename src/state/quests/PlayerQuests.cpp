#include "state/quests/PlayerQuests.h"

#include <algorithm>

#include "base/Log.h"
#include "data/player/BoostManager.h"
#include "data/quests/QuestRules.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"
#include "messages/CombatMessages.h"
#include "messages/TaskMessages.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"

namespace
{
bool IsKnown(const NetworkQuestEntry &entry)
{
    if (QuestDatabase::TryLoadQuestByType(entry.QuestType))
        return true;
    Log::Error("Failed to load quest info for quest type: " + EnumName(entry.QuestType));
    return false;
}

QuestList MakeList(QuestPeriodType period, const std::vector<NetworkQuestEntry> &entries, int rerolls)
{
    QuestList list{.AvailableRerolls = rerolls, .End = QuestRules::GetNextReset(period, GameTime::Now())};
    std::ranges::copy_if(entries, std::back_inserter(list.Quests), IsKnown);
    return list;
}
} // namespace

PlayerQuests::PlayerQuests()
{
    using Events = NetworkEvents;
    subscriptions.Subscribe(Events::OnReceiveQuests, std::bind_front(&PlayerQuests::OnReceiveQuests, this));
    subscriptions.Subscribe(Events::OnQuestCompleted, std::bind_front(&PlayerQuests::OnQuestCompleted, this));
    subscriptions.Subscribe(Events::OnQuestRerolled, std::bind_front(&PlayerQuests::OnQuestRerolled, this));
    subscriptions.Subscribe(Events::OnClaimedQuestReward,
                            std::bind_front(&PlayerQuests::OnClaimedQuestReward, this));
    subscriptions.Subscribe(Events::OnTaskStartedMessageReceived,
                            std::bind_front(&PlayerQuests::OnTaskStarted, this));
    subscriptions.Subscribe(Events::OnStartCombat, [this] { OnCombatStarted(); });
    // Clears the player's choice of what to do after the quest. The server sends it again after the login
    // data.
    subscriptions.Subscribe(PlayerData::OnLoginDataReloaded, [this] {
        choiceAfterQuest.reset();
        usedConsumablesBeforeQuests = false;
    });
    subscriptions.Subscribe(FightManager::OnKill, [this](const JobTask &monster, int) {
        CountProgress(QuestFilters::RequiresKill(monster.TaskId));
    });
    subscriptions.Subscribe(Events::OnTaskCompleteMessageReceived, [this](const auto &message, const auto &) {
        CountProgress(QuestFilters::RequiresTask(TaskType(message.TaskType), message.TaskId));
    });
    subscriptions.Subscribe(
        Events::OnPlunderTaskCompleteMessageReceived, [this](const auto &message, const auto &) {
            CountProgress(QuestFilters::RequiresTask(TaskType::Plundering, message.TaskId));
        });
}

void PlayerQuests::RequestPopup(QuestPeriodType period)
{
    IsQuestPopupRequested = true;
    requestedPeriod = period;
    NetworkClient::SendData(RequestQuestsMessage());
}

QuestPeriodType PlayerQuests::RequestedPeriod() const
{
    const auto *daily = Find(QuestPeriodType::Daily), *weekly = Find(QuestPeriodType::Weekly);
    if (requestedPeriod != QuestPeriodType::None || !daily || !weekly)
        return requestedPeriod;
    return daily->CountRewards() == 0 && weekly->CountRewards() > 0 ? QuestPeriodType::Weekly
                                                                    : QuestPeriodType::Daily;
}

bool PlayerQuests::HasUnfinishedQuests(QuestPeriodType period) const
{
    const auto *list = Find(period);
    return !list || std::ranges::any_of(list->Quests, [](const NetworkQuestEntry &quest) {
        return quest.QuestState != QuestState::CompletedRewardClaimed;
    });
}

void PlayerQuests::OnReceiveQuests(const ReceiveQuestsMessage &message)
{
    using enum QuestPeriodType;
    lists.ByPeriod.Set(Daily, MakeList(Daily, message.DailyQuests, message.AvailableDailyRerolls));
    lists.ByPeriod.Set(Weekly, MakeList(Weekly, message.WeeklyQuests, message.AvailableWeeklyRerolls));
    choiceAfterQuest = {QuestPlayerAction(message.QuestPlayerAction),
                        TaskDatabase::FindTask(TaskType(message.OriginalTaskType), message.OriginalTaskId)};
    OnChanged();
}

void PlayerQuests::OnQuestCompleted(const QuestCompletedMessage &message)
{
    const auto period = message.QuestPeriodType;
    Log::Info("Quest completed: " + EnumName(message.QuestType));
    if (period != QuestPeriodType::Daily && period != QuestPeriodType::Weekly)
        return Log::Error("OnQuestCompleted received for unidentified quest: " + EnumName(period));
    auto *list = lists.Find(period);
    if (!list)
        return Log::Error(EnumName(period) + " quests not loaded yet. Ignoring quest completion.");
    auto *quest = list->Find(message.QuestType);
    if (!quest)
        return;
    // Raises the progress to the required number. The client's count can be too low, because only the server
    // counts some kinds of progress, such as loot.
    quest->Completions = std::max(quest->Completions, quest->RequiredCompletions);
    if (quest->QuestState != QuestState::CompletedRewardClaimed)
        quest->QuestState = QuestState::CompletedRewardNotClaimed;
    Log::Info(EnumName(period) + " quest completions: " + std::to_string(quest->Completions) +
              ". Required for completion: " + (quest->IsCompleted() ? "True" : "False"));
    OnChanged();
}

void PlayerQuests::OnQuestRerolled(const ResponseQuestRerollMessage &message)
{
    const auto replacedType = QuestType(message.OldQuestType);
    auto *list = lists.Find(message.Period);
    if (!list || !list->Find(replacedType))
        return;
    std::erase_if(list->Quests,
                  [&](const NetworkQuestEntry &quest) { return quest.QuestType == replacedType; });
    if (IsKnown(message.NewQuest))
        list->Quests.push_back(message.NewQuest);
    list->AvailableRerolls = std::max(0, list->AvailableRerolls - 1);
    OnChanged();
}

void PlayerQuests::OnClaimedQuestReward(const ClaimedQuestRewardMessage &message)
{
    const auto period = message.QusetPeriodType;
    auto *list = lists.ByPeriod.Find(period); // Not `lists.Find`, which ignores lists that are over.
    auto *quest = list ? list->Find(message.QuestType) : nullptr;
    if (!quest)
        return;
    quest->QuestState = QuestState::CompletedRewardClaimed;
    if (auto &login = NetworkClient::SessionLoginData; login && !HasUnfinishedQuests(period))
        login->ShouldShowQuestsNotification = false;
    OnChanged();
}

/// Updates the player's choice of what to do after the quest. Called before `TaskManager` handles the
/// message, so `ActiveTask` is still the previous task.
void PlayerQuests::OnTaskStarted(const TaskStartedMessage &started)
{
    auto &tasks = TaskManager::Instance();
    const auto type = TaskType(started.TaskType);
    if (const auto request = Requests::GetAnsweredRequest<StartQuestMessage>()) {
        // Stores the player's task from before the first quest, because the player can return to it after the
        // last quest.
        if (!choiceAfterQuest || choiceAfterQuest->Action == QuestPlayerAction::None) {
            choiceAfterQuest = {.TaskBeforeQuests = tasks.ActiveTask ? tasks.ActiveTask->Task : nullptr};
            usedConsumablesBeforeQuests = tasks.ActiveTask && tasks.UseInventoryConsumables;
        }
        choiceAfterQuest->Action = QuestPlayerAction(request->QuestActionIndex);
    } else if (Requests::GetAnsweredRequest<StartTaskMessage>()) {
        if (!tasks.RunsOnServer(type, started.TaskId))
            choiceAfterQuest.reset();
    } else if (const auto *task = TaskDatabase::FindTask(type, started.TaskId)) {
        OnAutomaticTaskStarted(*task);
    }
}

/// Handles a task that the server has started automatically after a completed quest. It can be the next
/// quest's task, or the task that the player did before the quests.
void PlayerQuests::OnAutomaticTaskStarted(const JobTask &task)
{
    auto &tasks = TaskManager::Instance();
    const auto *taskBeforeQuests = choiceAfterQuest ? choiceAfterQuest->TaskBeforeQuests : nullptr;
    tasks.UseInventoryConsumables =
        QuestRules::UsesConsumablesFor(task, {taskBeforeQuests, usedConsumablesBeforeQuests},
                                       {tasks.LatestTask, tasks.UseInventoryConsumables});
    if (choiceAfterQuest &&
        (choiceAfterQuest->Action != QuestPlayerAction::AutoComplete || taskBeforeQuests == &task))
        choiceAfterQuest.reset();
}

bool PlayerQuests::MayStartAnotherTask() const
{
    return (choiceAfterQuest && choiceAfterQuest->Action != QuestPlayerAction::None) ||
           Requests::CountUnanswered<StartQuestMessage>() > 0;
}

UpcomingTask PlayerQuests::PredictLastTask(const JobTask &running) const
{
    UpcomingTask last{&running};
    auto unfinishedQuests = lists.GetTasksToDo();
    const auto quest = std::ranges::find(unfinishedQuests, &running, &QuestTask::Task);
    if (!choiceAfterQuest || choiceAfterQuest->Action == QuestPlayerAction::None ||
        quest == unfinishedQuests.end())
        return last;
    std::rotate(unfinishedQuests.begin(), quest, quest + 1); // the current quest comes first
    for (const auto &[type, task, left, info] : unfinishedQuests)
        if ((task == &running || choiceAfterQuest->Action == QuestPlayerAction::AutoComplete) &&
            task->CanAfford(left))
            last = {task,
                    last.SecondsUntilQuestsEnd +
                        left * BoostManager::GetTaskTimeWithModifiers(*task) / 1000.0,
                    info};
    const auto *resumed = choiceAfterQuest->TaskBeforeQuests;
    // If the current task needs no materials but the last quest does, the server returns to the current task.
    if (!resumed && running.Costs.empty() && !last.Task->Costs.empty())
        resumed = &running;
    if (resumed || !QuestRules::BecomesIdleAfter(choiceAfterQuest->Action, *last.Task))
        last.FinalQuest = nullptr;
    if (resumed)
        last.Task = resumed;
    return last;
}

/// Clears the player's choice of what to do after the quest. Requests the quests if they are unknown, because
/// some weapons are stronger against monsters of the player's quests.
void PlayerQuests::OnCombatStarted()
{
    choiceAfterQuest.reset();
    if (!Find(QuestPeriodType::Daily))
        NetworkClient::SendData(RequestQuestsMessage());
}

void PlayerQuests::CountProgress(const QuestFilter &progress)
{
    if (lists.AddProgress(progress))
        OnChanged();
}
