#pragma once

#include "server/clan/Clans.h"

/// Applies what a client's developer tools have already changed on the client. There is no response, and
/// invalid changes are ignored.
void AddDebugHandlers(GameServer &gameServer, Clans &clans, Players &players);
