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

/// What the player wants to do when the current quest is complete.
struct QuestChoice {
    QuestPlayerAction Action = {};
    /// The task or monster that the player left to do quests, and can return to afterwards. `nullptr` if
    /// there was none.
    const JobTask *TaskBeforeQuests = nullptr;
};

/// The task that will run after the current quest, if the player changes nothing.
struct UpcomingTask {
    const JobTask *Task = nullptr;
    double SecondsUntilQuestsEnd =
        0; ///< Seconds until the current quest and the following ones are complete.
    /// The player's last quest, if no task follows it. Otherwise `nullptr`.
    const QuestEntryInfo *FinalQuest = nullptr;
};

/// The player's daily and weekly quests. The server decides when a quest is complete and which rewards it
/// gives. Between the server's messages, this class counts the progress itself.
class PlayerQuests
{
public:
    /// Raised when a quest was added or removed, or its progress or state has changed.
    static inline Event<> OnChanged;

    /// Whether the player waits for the quests popup. It opens when the server has sent the quests.
    bool IsQuestPopupRequested = false;

    PlayerQuests();

    /// Requests the quests. When they arrive, the quests popup opens with the tab for `period`. `None`
    /// selects the daily quests, or the weekly ones if only those have rewards to claim.
    void RequestPopup(QuestPeriodType period = QuestPeriodType::None);
    QuestPeriodType RequestedPeriod() const;

    /// The daily or weekly quests. `nullptr` if the server has not sent them yet, or if their day or week is
    /// over.
    const QuestList *Find(QuestPeriodType period) const { return lists.Find(period); }
    /// Whether at least one quest of this day or week is unfinished, or its reward is not claimed yet. Also
    /// true if the server has not sent the quests yet.
    bool HasUnfinishedQuests(QuestPeriodType period) const;
    bool EnemyIsPartOfAnActiveQuest(int monsterTaskId) const { return lists.CountsKillsOf(monsterTaskId); }

    /// What the player wants to do after the current quest. `std::nullopt` if that has already happened or
    /// the player has not chosen.
    const std::optional<QuestChoice> &Choice() const { return choiceAfterQuest; }
    /// Whether the server may start another task when the current quest is complete.
    bool MayStartAnotherTask() const;
    /// Predicts which task will run last if the player does nothing. That is `running`, unless the server
    /// will start other tasks automatically after the current quest.
    UpcomingTask PredictLastTask(const JobTask &running) const;

private:
    void OnReceiveQuests(const ReceiveQuestsMessage &message);
    void OnQuestCompleted(const QuestCompletedMessage &message);
    void OnQuestRerolled(const ResponseQuestRerollMessage &message);
    void OnClaimedQuestReward(const ClaimedQuestRewardMessage &message);
    void OnTaskStarted(const TaskStartedMessage &started);
    void OnAutomaticTaskStarted(const JobTask &task);
    void OnCombatStarted();
    void CountProgress(const QuestFilter &progress);

    QuestLists lists;
    std::optional<QuestChoice> choiceAfterQuest;
    bool usedConsumablesBeforeQuests = false;
    QuestPeriodType requestedPeriod = {};
    Subscriptions subscriptions;
};
