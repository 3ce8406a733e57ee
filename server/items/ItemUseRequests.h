#pragma once

#include "server/GameServer.h"

/// Answers the requests to sell items, to eat, to break gemstones and to take a cosmetic effect off.
void AddItemUseHandlers(GameServer &gameServer);

/// For what a client does and tells without awaiting an answer. Meanwhile a task may have taken its gold, or
/// its last slot; the client, which hears of that first, undoes it by itself.
void ApplyOrRefuse(GameServer &gameServer, Player &player, const ItemExchange &done);
