#pragma once

#include "server/clan/Clans.h"

/// Answers a leader who deletes his clan: he asks for it, waits a minute in which he may think better of it,
/// and asks again.
void AddClanDeletionHandlers(Clans &clans, GameServer &gameServer);
