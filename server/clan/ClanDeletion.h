#pragma once

#include "server/clan/Clans.h"

/// Handles the deletion of a clan. Its leader requests it, and has to confirm it after a minute.
void AddClanDeletionHandlers(Clans &clans, GameServer &gameServer);
