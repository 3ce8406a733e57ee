#pragma once

#include "server/WebApi.h"
#include "server/clanevents/ClanCups.h"

/// The web API about the clan cup: standings in the running cup and the previous one, and the points that all
/// past cups have brought.
void AddClanCupQueries(WebApi &api, ClanCups &cups, Clans &clans);
