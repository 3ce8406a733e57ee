#pragma once

#include "server/console/Console.h"

/// Before a change of which no message tells: his client would play on with what it knew. Answers what is
/// to be said of it.
std::string EndConnection(GameServer &gameServer, const Player &player);

/// The console's commands that list the players, and that set what takes long to earn: `level me mining 50`.
void AddPlayerCommands(Console &console, Players &players, GameServer &gameServer);
