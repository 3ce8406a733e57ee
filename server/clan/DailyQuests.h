#pragma once

#include "server/clan/Clans.h"

/// Gives every clan new quests each day at midnight: two for what anybody can gather, one for the first
/// monster.
class DailyQuests
{
public:
    DailyQuests(Clans &clans, GameServer &gameServer);

    /// Without a word to anybody, for a clan that is new.
    static void Give(Guild &guild);
    /// In place of those that are there, and tells the members.
    void Renew(Clan &clan);

private:
    Routine<> RenewEachDay();

    Clans &clans;
    GameServer &gameServer;
    Routines routines;
};
