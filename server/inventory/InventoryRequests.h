#pragma once

#include "server/clan/Clans.h"

/// Answers the requests to move, sort, wear and take off items. One that is granted goes back as it came,
/// and the client then makes the same change.
void AddInventoryHandlers(GameServer &gameServer, Clans &clans);
