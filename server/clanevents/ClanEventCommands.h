#pragma once

#include "server/bots/Bots.h"
#include "server/clanevents/ClanEvents.h"
#include "server/console/Console.h"

/// Makes bots accept invitations to their clan's events.
void AddClanEventBotActions(Bots &bots);
void AddClanEventCommands(Console &console, Bots &bots, ClanEvents &events, Clans &clans);
