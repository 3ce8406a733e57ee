#pragma once

#include "server/clan/Clans.h"
#include "server/quests/Quests.h"

/// Answers those who put something into their clan's vault, take something out, or ask what is in it.
void AddClanVaultHandlers(Clans &clans, GameServer &gameServer, Quests &quests);
