#pragma once

#include "server/quests/Quests.h"

/// Answers the requests to use enchantment scrolls: on an item, or to learn from them.
void AddEnchantmentHandlers(GameServer &gameServer, Quests &quests);
