#pragma once

#include "server/console/Console.h"

/// Disconnects the player. Call this before a command changes something that cannot be sent to the client,
/// which then gets the new state at the next sign-in. Returns a note about the disconnect for the command's
/// output.
std::string EndConnection(GameServer &gameServer, const Player &player);

/// Adds the console commands that list players or change one, such as `level me mining 50`.
void AddPlayerCommands(Console &console, Players &players, GameServer &gameServer);
