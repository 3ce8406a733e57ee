#pragma once

#include "server/bots/Bots.h"

/// Handles items and gold that players send to each other, and the withdrawal boxes from which they claim
/// them. Bots claim what they are sent, if they have room for it.
void AddSendingHandlers(GameServer &gameServer, Players &players, Bots &bots);
