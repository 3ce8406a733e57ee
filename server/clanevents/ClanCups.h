#pragma once

#include "server/clan/Clans.h"
#include "server/clanevents/ClanBosses.h"
#include "server/clanevents/CupWeek.h"
#include "server/console/Console.h"
#include "server/skilling/Tasks.h"

/// The weekly clan cup: counts the members' actions for their clans, and pays the clans on Sundays.
class ClanCups
{
public:
    ClanCups(World &world, Clans &clans, Tasks &tasks, Fights &fights, ClanBosses &bosses,
             GameServer &gameServer, Console &console);

    CupWeek &Running() { return weeks.back(); }
    const CupWeek &Previous() const { return *(weeks.end() - 2); }
    const std::vector<CupWeek> &Weeks() const { return weeks; } ///< the running cup is last

    /// Counts enchantment scrolls that the player has used. Other tasks are done in cycles, which `Tasks`
    /// reports.
    void CountScrolls(const Player &player, int scrolls);
    /// Counts a won raid for the player's clan.
    void CountRaid(const Player &player, PvmStatType raid, int milliseconds);
    /// Ends the running cup, pays the clans their credits, and starts the next cup.
    void End();

private:
    void CountTask(Clan &clan, const std::string &objective);
    void CountKill(const Clan &clan, const JobTask &boss, int milliseconds);
    void CountVictory(const Clan &clan, PvmStatType enemy, int milliseconds);
    void EndFinishedCups();
    void BeginNext(DateTime now);
    void AddFirstWeeks();
    void MoveToThisWeek();
    void MoveBackToOriginalWeek();
    void Pay(Clan &clan, int credits);
    int CreditsFor(const Clan &clan) const;
    int CreditsFor(const Clan &clan, const CupWeek &week, const std::string &objective) const;
    Routine<> EndEachWeek();

    Clans &clans;
    GameServer &gameServer;
    std::vector<CupWeek> &weeks;
    Subscriptions subscriptions;
    Routines routines;
};
