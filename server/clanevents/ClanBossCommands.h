#pragma once

#include "server/clanevents/ClanBosses.h"
#include "server/companions/Companions.h"
#include "server/console/Console.h"

/// Companions come along to their clan's bosses, and go when no player is left.
void TeachClanBosses(Companions &companions, ClanBosses &bosses);
void AddClanBossCommands(Console &console, Companions &companions, ClanBosses &bosses);
