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
    /// If the quest is completed, pays credits for it: once to the clan, and to each member who is signed in.
    void PayFor(Clan &clan, const DailyGuildQuest &quest);

    Clans &clans;
    GameServer &gameServer;
    Subscriptions subscriptions;
};
