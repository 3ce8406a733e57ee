#pragma once

#include "server/WebApi.h"
#include "server/clan/Clans.h"

/// Adds the web API's routes for clans: their logs, their recruitment pages, and the search.
void AddClanQueries(WebApi &api, Clans &clans, Players &players);
