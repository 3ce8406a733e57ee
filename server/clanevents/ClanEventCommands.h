#pragma once

#include "server/bots/Bots.h"
#include "server/clanevents/ClanEvents.h"
#include "server/console/Console.h"

/// Makes bots accept invitations to their clan's events, and leave events and parties without real players.
void AddClanEventBotActions(Bots &bots, ClanEvents &events, Parties &parties);
void AddClanEventCommands(Console &console, Bots &bots, ClanEvents &events, Clans &clans);
