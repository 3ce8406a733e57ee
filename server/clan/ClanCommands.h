#pragma once

#include "server/bots/Bots.h"
#include "server/clan/ClanRanks.h"
#include "server/clan/DailyQuests.h"
#include "server/console/Console.h"

/// What the console can do with clans: put players into them, let companions act as members, and set what
/// takes long to earn.
class ClanCommands
{
public:
    ClanCommands(Console &console, Clans &clans, Players &players, Bots &bots, ClanRanks &ranks,
                 DailyQuests &quests);

private:
    /// One that sets something about the clan that it names: `set(clan, words)` answers what is true now.
    void AddSetting(const std::string &usage, const std::string &purpose,
                    std::function<std::string(Clan &, std::istream &)> set);
    Clan &ReadClan(std::istream &words);
    std::string PutIn(std::istream &words);
    std::string SetDaysAway(Clan &clan, std::istream &words);

    Console &console;
    Clans &clans;
    Players &players;
};
