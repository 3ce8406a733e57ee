#pragma once

#include "server/GameServer.h"

/// Handles requests to change a player's name or to delete an account.
void AddAccountHandlers(GameServer &gameServer, Players &players);
