#pragma once

#include "server/bots/Bots.h"
#include "server/clanevents/ClanBosses.h"
#include "server/console/Console.h"

/// Companions come along to their clan's bosses, and go when no player is left.
void AddClanBossBots(Bots &bots, ClanBosses &bosses);
void AddClanBossCommands(Console &console, Bots &bots, ClanBosses &bosses);
