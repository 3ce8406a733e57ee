#pragma once

#include "server/WebApi.h"
#include "server/clan/Clans.h"

/// The web API about clans: their logs, what they tell applicants, and the search among them.
void AddClanQueries(WebApi &api, Clans &clans, Players &players);
