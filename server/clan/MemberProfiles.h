#pragma once

#include "server/WebApi.h"
#include "server/clan/Clans.h"
#include "server/clanevents/ClanBosses.h"
#include "server/raids/RaidLobbies.h"

/// Tells members of one another: profiles of those who are here and of those who are away, and what all of
/// them have defeated.
void AddMemberProfileHandlers(Clans &clans, Players &players, GameServer &gameServer, WebApi &api,
                              ClanEvents &events, ClanBosses &bosses, RaidLobbies &raids);
