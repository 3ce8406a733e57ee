#pragma once

#include "server/clan/Clans.h"

/// Gives every clan new quests each day at midnight: two for what anybody can gather, one for the first
/// monster.
class DailyQuests
{
public:
    DailyQuests(Clans &clans, GameLink &link);

    /// Without a word to anybody, for a clan that is new.
    static void Give(Guild &guild);
    /// In place of those that are there, and tells the members.
    void Renew(Clan &clan);

private:
    Routine<> RenewEachDay();

    Clans &clans;
    GameLink &link;
    Routines routines;
};
