#pragma once

#include "server/GameLink.h"

struct ItemExchange;

/// Answers the requests to sell items, to eat, to break gemstones and to take a cosmetic effect off.
void ServeItemUse(GameLink &link);

/// For what a client does first and tells then. A task may have taken its gold, or its last slot, before the
/// server hears of it: then the player gets back what he gave, and loses what he got.
void ApplyOrUndo(GameLink &link, Player &player, const ItemExchange &done);
