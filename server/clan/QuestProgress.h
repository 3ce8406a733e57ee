#pragma once

#include "server/clan/Clans.h"
#include "server/combat/Fights.h"

/// Counts what members hand in and defeat for their clan's daily quests, also while they are away, and pays
/// for the completed ones.
class QuestProgress
{
public:
    QuestProgress(Clans &clans, Fights &fights, GameServer &gameServer, OfflineCatchUp &offlineCatchUp);

private:
    void HandIn(Clan &clan, Player &member, const ProgressDailySkillingQuestMessage &request);
    void CountKill(const Player &player, const JobTask &monster);
    /// Every member who is signed in gets the same, and the clan gets it once.
    void PayFor(Clan &clan, const DailyGuildQuest &quest);

    Clans &clans;
    GameServer &gameServer;
    Subscriptions subscriptions;
};
