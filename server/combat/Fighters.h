#pragma once

#include "server/GameServer.h"

/// How the others in a group see a player. His place there is not set.
CombatTeamPlayer Describe(const Player &player);
/// Tells whoever asks what somebody wears, and his levels.
void AddFighterProfileHandlers(GameServer &gameServer, Players &players);
