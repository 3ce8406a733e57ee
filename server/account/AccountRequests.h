#pragma once

#include "server/GameServer.h"

/// Takes new names and requests to delete an account.
void AddAccountHandlers(GameServer &gameServer, Players &players);
