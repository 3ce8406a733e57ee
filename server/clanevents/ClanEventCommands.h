#pragma once

#include "server/clanevents/ClanEvents.h"
#include "server/companions/Companions.h"
#include "server/console/Console.h"

/// Companions accept invitations to their clan's events.
void TeachClanEvents(Companions &companions);
void AddClanEventCommands(Console &console, Companions &companions, ClanEvents &events, Clans &clans);
