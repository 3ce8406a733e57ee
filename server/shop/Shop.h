#pragma once

#include "server/quests/Quests.h"

/// Handles purchases in the game shop.
void AddShopHandlers(GameServer &gameServer, Quests &quests);
