#pragma once

#include "server/WebApi.h"
#include "server/clan/Clans.h"
#include "server/clanevents/ClanBosses.h"
#include "server/raids/RaidLobbies.h"

/// Handles requests about clan members: the profiles of online and offline members, and the bosses that the
/// whole clan has killed.
void AddMemberProfileHandlers(Clans &clans, Players &players, GameServer &gameServer, WebApi &api,
                              ClanEvents &events, ClanBosses &bosses, RaidLobbies &raids);
