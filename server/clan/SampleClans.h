#pragma once

#include "server/bots/Bots.h"
#include "server/clan/Clans.h"

/// Clans to apply to and to search through. Most of their members are players who never sign in.
void AddSampleClans(Clans &clans, Players &players, Bots &bots);
/// Their other members.
void AddSampleMembers(Clans &clans, Players &players);

/// Their members are not here to do much, so they need a little help to look alive.
bool IsSampleClan(std::string_view name);

/// Companions accept invitations, and as leaders and deputies applications. So do the other sample clans, as
/// if somebody looked in now and then.
void AddClanBots(Bots &bots, Clans &clans, Players &players);
