#pragma once

#include "server/bots/Bots.h"

/// Handles items and gold that players send to each other, and the withdrawal boxes from which they claim
/// them. Bots claim everything that fits into their inventory.
void AddSendingHandlers(GameServer &gameServer, Players &players, Bots &bots);
