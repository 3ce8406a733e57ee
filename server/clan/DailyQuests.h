#pragma once

#include "server/clan/Clans.h"

/// Gives every clan new quests each day at midnight: two for gathering items, and one for killing a monster.
class DailyQuests
{
public:
    DailyQuests(Clans &clans, GameServer &gameServer);

    /// Sets the quests of a new clan. Nobody is notified.
    static void SetQuests(Guild &guild);
    /// Replaces the clan's current quests, and notifies the members.
    void ReplaceQuests(Clan &clan);

private:
    Routine<> RenewEachDay();

    Clans &clans;
    GameServer &gameServer;
    Routines routines;
};
