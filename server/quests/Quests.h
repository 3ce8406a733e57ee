#pragma once

#include "messages/TaskMessages.h"
#include "server/combat/Fights.h"
#include "server/market/Market.h"
#include "server/party/Parties.h"
#include "server/party/RewardDelivery.h"
#include "server/skilling/Tasks.h"

/// Gives every player his quests for the day and the week, counts what he does for them, and pays for the
/// completed ones. Companions have none.
class Quests
{
public:
    /// For tests: whether the next rewards bring a pet, in place of chance.
    std::optional<bool> BringsPet;

    Quests(GameServer &gameServer, SignIn &signIn, Tasks &tasks, Fights &fights, Market &market,
           RewardDelivery &rewardDelivery, Parties &parties, Random &random);

    /// For what other features see him do, when his client has been told of it:
    /// `quests.Count(player, QuestTriggers::Do(QuestType::ListItem))`. Answers whether that completed a
    /// quest.
    bool Count(Player &player, const QuestTrigger &deed, int times = 1);

    /// Those of today and of this week, made now if nobody has asked before.
    QuestLists &ListsOf(Player &player);
    /// For the console: in place of one of the same type. Without a count it is drawn.
    void Put(Player &player, QuestPeriodType period, const QuestEntryInfo &quest, std::optional<int> count);
    /// For the console. False when he has no such quest that is still to be done.
    bool Complete(Player &player, QuestType quest);

private:
    void FollowFights();
    void AddRequestsHandlers();
    bool NotifyOfCompleted(Player &player);
    void SendLists(Player &player);

    void StartTask(GameServer::Session &session, const StartQuestMessage &request);
    void OnTaskCompleted(Player &player, const JobTask &task);
    void FollowChoice(Player &player, const std::vector<QuestTask> &toDo);
    void GoBack(Player &player, const QuestRun &run);

    void Claim(GameServer::Session &session, const ClaimQuestRewardMessage &request);
    void Reroll(GameServer::Session &session, const RequestQuestRerollMessage &request);

    GameServer &gameServer;
    Tasks &tasks;
    Fights &fights;
    RewardDelivery &rewardDelivery;
    Parties &parties;
    Random &random;
    Subscriptions subscriptions;
};
