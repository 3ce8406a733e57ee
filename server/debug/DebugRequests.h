#pragma once

#include "server/clan/Clans.h"

/// Carries out what the client's developer tools have changed there already. They get no answer, and what
/// makes no sense changes nothing.
void AddDebugHandlers(GameServer &gameServer, Clans &clans, Players &players);
