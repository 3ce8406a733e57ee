#pragma once

#include "server/clan/Clans.h"
#include "server/combat/Fights.h"

/// Counts the items and kills of members for their clan's daily quests, including offline progress, and pays
/// for completed quests.
class QuestProgress
{
public:
    QuestProgress(Clans &clans, Fights &fights, GameServer &gameServer, OfflineCatchUp &offlineCatchUp);

private:
    void HandIn(Clan &clan, Player &member, const ProgressDailySkillingQuestMessage &request);
    void CountKill(const Player &player, const JobTask &monster);
    /// Every member who is signed in gets the same credits, and the clan gets them once.
    void PayFor(Clan &clan, const DailyGuildQuest &quest);

    Clans &clans;
    GameServer &gameServer;
    Subscriptions subscriptions;
};
