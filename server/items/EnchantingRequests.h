#pragma once

#include "server/clanevents/ClanCups.h"
#include "server/quests/Quests.h"

/// Handles the requests to use enchantment scrolls, either on an item or by reading them for experience.
void AddEnchantmentHandlers(GameServer &gameServer, Quests &quests, ClanCups &cups);
