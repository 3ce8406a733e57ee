#pragma once

#include "messages/TaskMessages.h"
#include "server/combat/Fights.h"
#include "server/market/Market.h"
#include "server/party/Parties.h"
#include "server/skilling/Tasks.h"

/// Gives each player quests for the day and the week, counts what the player does for them, and gives the
/// rewards. Bots have no quests.
class Quests
{
public:
    /// For tests: whether the next rewards contain a pet. Replaces the roll.
    std::optional<bool> BringsPet;

    Quests(GameServer &gameServer, SignIn &signIn, Tasks &tasks, Fights &fights, Market &market,
           Parties &parties, Random &random);

    /// Counts an action for the player's quests. Call this after the client was notified of the action.
    /// Returns whether a quest is completed now.
    bool Count(Player &player, const QuestFilter &filter, int times = 1);

    /// Returns the quests for today and this week. Creates them if there are none yet.
    QuestLists &ListsOf(Player &player);
    /// For the console: adds a quest, which replaces one of the same type. Without `count`, the required
    /// number is rolled.
    void Put(Player &player, QuestPeriodType period, const QuestEntryInfo &quest, std::optional<int> count);
    /// For the console: completes a quest. Returns false if the player has no such quest in progress.
    bool Complete(Player &player, QuestType quest);

private:
    void SubscribeToFights();
    void AddRequestHandlers();
    bool NotifyOfCompleted(Player &player);
    void SendLists(Player &player);

    void StartTask(GameServer::Session &session, const StartQuestMessage &request);
    void OnTaskCompleted(Player &player, const JobTask &task);
    void DoChosenAction(Player &player, const std::vector<QuestTask> &openTasks);
    void ResumeActivity(Player &player, const PlanAfterQuest &run);

    void Claim(GameServer::Session &session, const ClaimQuestRewardMessage &request);
    void Reroll(GameServer::Session &session, const RequestQuestRerollMessage &request);

    GameServer &gameServer;
    Tasks &tasks;
    Fights &fights;
    Parties &parties;
    Random &random;
    Subscriptions subscriptions;
};
