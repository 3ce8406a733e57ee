#pragma once

#include "server/bots/Bots.h"
#include "server/clanevents/ClanBosses.h"
#include "server/console/Console.h"

/// Makes bots join their clan's boss fights, and leave when no real player is left.
void AddClanBossBotActions(Bots &bots, ClanBosses &bosses);
void AddClanBossCommands(Console &console, Bots &bots, ClanBosses &bosses);
