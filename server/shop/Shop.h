#pragma once

#include "server/quests/Quests.h"

/// Sells what the game shop lists.
void AddShopHandlers(GameServer &gameServer, Quests &quests);
