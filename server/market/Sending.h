#pragma once

#include "server/bots/Bots.h"

/// Lets players send each other items and gold, and take them out of their withdrawal boxes. Companions take
/// what they are sent, if they have room for it.
void AddSendingHandlers(GameServer &gameServer, Players &players, Bots &bots);
