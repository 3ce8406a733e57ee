#pragma once

#include "server/quests/Quests.h"

/// Sells what the game shop lists.
void ServeShop(GameServer &gameServer, Quests &quests);
