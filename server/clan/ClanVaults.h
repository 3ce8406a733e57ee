#pragma once

#include "server/clan/Clans.h"
#include "server/quests/Quests.h"

/// Handles deposits into and withdrawals from the clan vault, and requests for its content.
void AddClanVaultHandlers(Clans &clans, GameServer &gameServer, Quests &quests);
