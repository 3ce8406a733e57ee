#pragma once

#include "server/bots/Bots.h"
#include "server/clan/ClanRanks.h"
#include "server/clan/DailyQuests.h"
#include "server/console/Console.h"

/// The console commands for clans: they add players, make bots act as members, and set values that take long
/// to earn.
class ClanCommands
{
public:
    ClanCommands(Console &console, Clans &clans, Players &players, Bots &bots, ClanRanks &ranks,
                 DailyQuests &quests);

private:
    /// Adds a command that changes a clan. `set(clan, arguments)` returns the text that the console prints.
    void AddSetting(const std::string &usage, const std::string &purpose,
                    std::function<std::string(Clan &, std::istream &)> set);
    Clan &ReadClan(std::istream &arguments);
    std::string AddToClan(std::istream &arguments);
    std::string SetLeaderDaysOffline(Clan &clan, std::istream &arguments);

    Console &console;
    Clans &clans;
    Players &players;
};
