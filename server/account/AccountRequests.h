#pragma once

#include "server/GameServer.h"

/// Takes new names and requests to delete an account.
void ServeAccountRequests(GameServer &gameServer, Players &players);
