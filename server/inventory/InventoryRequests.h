#pragma once

#include "server/clan/Clans.h"

/// Handles the requests to move, sort, equip and unequip items. An accepted request is sent back, and the
/// client then makes the same change.
void AddInventoryHandlers(GameServer &gameServer, Clans &clans);
