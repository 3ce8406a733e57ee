#pragma once

#include "server/GameServer.h"

/// Handles the requests to sell and to eat items, to break gemstones, and to apply and remove cosmetic
/// effects.
void AddItemUseHandlers(GameServer &gameServer);

/// Applies a change that the client has already made without waiting for a response. Sends an error if the
/// change is not possible any more, because a task has just used the gold or the last free slot. The client
/// then undoes the change.
void ApplyOrSendError(GameServer &gameServer, Player &player, const ItemExchange &change);
