#pragma once

#include "server/console/Console.h"

/// Adds the console commands for the exterminating skill, such as `assign me thorn_boar 3`.
void AddExterminatingCommands(Console &console, GameServer &gameServer);
