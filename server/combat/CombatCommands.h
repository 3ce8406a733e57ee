#pragma once

#include "server/console/Console.h"

class Fights;

/// The console's commands for fighters: `arm me 50`.
void AddCombatCommands(Console &console, GameServer &gameServer, Fights &fights);
