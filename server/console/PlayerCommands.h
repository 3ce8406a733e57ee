#pragma once

#include "server/console/Console.h"

/// Disconnects the player before a change for which there is no message, because the client would continue
/// with the old state. Returns a text for the console about it.
std::string EndConnection(GameServer &gameServer, const Player &player);

/// Adds the console commands that list the players, and those that set levels, upgrades and health, such as
/// `level me mining 50`.
void AddPlayerCommands(Console &console, Players &players, GameServer &gameServer);
