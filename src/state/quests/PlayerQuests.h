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

/// What is to happen when the quest at whose task the player works is complete.
struct QuestChoice {
    QuestPlayerAction Action = {};
    const JobTask *OriginalTask = nullptr; ///< or the monster; null if he rested or cannot go back
};

/// The task that the player will do last, and for how many seconds other tasks come before it.
struct UpcomingTask {
    const JobTask *Task = nullptr;
    double Seconds = 0;
    /// The player rests once this quest is complete, which `Seconds` includes. Null if the task goes on.
    const QuestEntryInfo *FinalQuest = nullptr;
};

/// The player's quests for the day and the week. The server decides what is complete and what it brings; the
/// counts go on here between its messages, whether anybody looks or not.
class PlayerQuests
{
public:
    /// Something about the lists is different now: a count, a state, a quest.
    static inline Event<> OnChanged;

    /// The next lists are to open the quests popup.
    bool IsQuestPopupRequested = false;

    PlayerQuests();

    /// Asks for the lists, and for the popup that shows them, with this one in front. For `None` it is the
    /// day's, unless only the week's has something to claim.
    void RequestPopup(QuestPeriodType period = QuestPeriodType::None);
    QuestPeriodType RequestedPeriod() const;

    /// Null before the first list, and when its day or week is over.
    const QuestList *Find(QuestPeriodType period) const { return lists.Find(period); }
    /// True without a list: the server may have some.
    bool HasUnfinishedQuests(QuestPeriodType period) const;
    /// How many he can claim, as far as the lists have been told.
    int CountRewards() const { return lists.CountRewards(); }
    bool EnemyIsPartOfAnActiveQuest(int monsterTaskId) const { return lists.NeedKillOf(monsterTaskId); }

    /// As he has made it, or the server told it with the lists; nothing once it has been followed.
    const std::optional<QuestChoice> &Choice() const { return choice; }
    /// Whether the server may start another task by itself when the current quest is complete.
    bool MayLeadOn() const;
    /// What the running task leads to when nobody intervenes: itself, unless he has chosen something else for
    /// when the quest is done.
    UpcomingTask PredictNextTask(const JobTask &running) const;

private:
    void OnReceiveQuests(const ReceiveQuestsMessage &message);
    void OnQuestCompleted(const QuestCompletedMessage &message);
    void OnQuestRerolled(const ResponseQuestRerollMessage &message);
    void OnClaimedQuestReward(const ClaimedQuestRewardMessage &message);
    void OnTaskStarted(const TaskStartedMessage &started);
    void GoOnTo(const JobTask &task);
    void OnCombatStarted();
    void Count(const QuestTrigger &deed);

    QuestLists lists;
    std::optional<QuestChoice> choice;
    bool ateThere = false; ///< he used up consumables at the original task
    QuestPeriodType requestedPeriod = {};
    Subscriptions subscriptions;
};
