#pragma once

#include <optional>

#include "base/Subscriptions.h"
#include "data/quests/QuestLists.h"

struct ClaimedQuestRewardMessage;
struct JobTask;
struct PlayerHitsEnemyMessage;
struct QuestCompletedMessage;
struct ReceiveQuestsMessage;
struct ResponseQuestRerollMessage;
struct TaskStartedMessage;

/// What the player has chosen to do next when the current quest is complete.
struct QuestChoice {
    QuestPlayerAction Action = {};
    /// The task or monster before the quest. `nullptr` if there is nothing to return to.
    const JobTask *OriginalTask = nullptr;
};

/// The last task that will run if the player changes nothing, and the seconds until it begins.
struct UpcomingTask {
    const JobTask *Task = nullptr;
    double Seconds = 0;
    /// The player becomes idle when this quest is complete, which `Seconds` includes. `nullptr` if the task
    /// continues.
    const QuestEntryInfo *FinalQuest = nullptr;
};

/// The player's daily and weekly quests. The server decides when a quest is complete and which rewards it
/// gives. Between its messages, this class counts the player's progress.
class PlayerQuests
{
public:
    /// Raised when the progress, state or selection of quests has changed.
    static inline Event<> OnChanged;

    /// Whether to open the quests popup when the next lists arrive.
    bool IsQuestPopupRequested = false;

    PlayerQuests();

    /// Requests the quests and opens their popup. `period` selects the tab. `None` selects the daily quests,
    /// unless only weekly quests have unclaimed rewards.
    void RequestPopup(QuestPeriodType period = QuestPeriodType::None);
    QuestPeriodType RequestedPeriod() const;

    /// Returns `nullptr` if the list has not arrived yet or its day or week is over.
    const QuestList *Find(QuestPeriodType period) const { return lists.Find(period); }
    /// Also true if the list is unknown, because it may contain unfinished quests.
    bool HasUnfinishedQuests(QuestPeriodType period) const;
    /// The number of rewards that the player can claim in the known lists.
    int CountRewards() const { return lists.CountRewards(); }
    bool EnemyIsPartOfAnActiveQuest(int monsterTaskId) const { return lists.CountsKillsOf(monsterTaskId); }

    /// What to do after the current quest: the player's last choice or the one that the server has sent.
    /// `std::nullopt` once it has been carried out.
    const std::optional<QuestChoice> &Choice() const { return choice; }
    /// Whether the server may start another task automatically when the current quest is complete.
    bool MayStartAnotherTask() const;
    /// Predicts which task will run last. That is the running one, unless the player has chosen to do
    /// something else after the current quest.
    UpcomingTask PredictNextTask(const JobTask &running) const;

private:
    void OnReceiveQuests(const ReceiveQuestsMessage &message);
    void OnQuestCompleted(const QuestCompletedMessage &message);
    void OnQuestRerolled(const ResponseQuestRerollMessage &message);
    void OnClaimedQuestReward(const ClaimedQuestRewardMessage &message);
    void OnTaskStarted(const TaskStartedMessage &started);
    void OnAutomaticTaskStarted(const JobTask &task);
    void OnCombatStarted();
    void Count(const QuestTrigger &progress);

    QuestLists lists;
    std::optional<QuestChoice> choice;
    bool usedConsumablesForOriginalTask = false;
    QuestPeriodType requestedPeriod = {};
    Subscriptions subscriptions;
};
