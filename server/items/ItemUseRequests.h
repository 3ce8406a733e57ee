#pragma once

#include "server/GameLink.h"

/// Answers the requests to sell items, to eat, to break gemstones and to take a cosmetic effect off.
void ServeItemUse(GameLink &link);

/// For what a client does and tells without awaiting an answer. Meanwhile a task may have taken its gold, or
/// its last slot; the client, which hears of that first, undoes it by itself.
void ApplyOrRefuse(GameLink &link, Player &player, const ItemExchange &done);
