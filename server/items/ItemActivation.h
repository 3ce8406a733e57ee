#pragma once

#include "base/Random.h"
#include "server/GameServer.h"

/// Handles the request to use an item, such as a potion or a treasure chest.
void AddItemActivationHandlers(GameServer &gameServer, Random &random);
