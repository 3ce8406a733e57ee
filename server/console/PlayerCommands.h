#pragma once

#include "server/console/Console.h"

/// The console's commands that list the players, and that set what takes long to earn: `level me mining 50`.
void AddPlayerCommands(Console &console, Players &players, GameLink &link);
