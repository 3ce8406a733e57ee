#pragma once

#include "server/console/Console.h"

class Fights;

/// Adds the console commands for fights, such as `arm me 50`.
void AddCombatCommands(Console &console, GameServer &gameServer, Fights &fights);
