#pragma once

#include "server/GameServer.h"

/// Returns what the other members of a group see of a player. `MemberIndex` is not set.
CombatTeamPlayer Describe(const Player &player);
/// Handles requests for another player's equipment and levels.
void AddFighterProfileHandlers(GameServer &gameServer, Players &players);
