#pragma once

#include "server/clan/Clans.h"

/// Handles the changes that a client's developer tools have already made on the client. There is no response,
/// and invalid changes are ignored.
void AddDebugHandlers(GameServer &gameServer, Clans &clans, Players &players);
