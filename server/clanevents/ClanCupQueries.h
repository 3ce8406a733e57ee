#pragma once

#include "server/WebApi.h"
#include "server/clanevents/ClanCups.h"

/// Adds the web API's routes for the clan cup: the standings in the running and the previous cup, and the
/// points from all past cups.
void AddClanCupQueries(WebApi &api, ClanCups &cups, Clans &clans);
