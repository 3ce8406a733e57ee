#pragma once

#include "server/console/Console.h"

/// The console's commands for exterminators: `assign me thorn_boar 3`.
void AddExterminatingCommands(Console &console, GameServer &gameServer);
