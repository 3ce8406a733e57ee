#pragma once

#include "server/Players.h"
#include "server/clan/Clan.h"

/// How often bosses and raids were won. Each answer names them all, also those that never were: the developer
/// tools list what they are told.
namespace PvmStats
{
using Counts = OrderedMap<PvmStatType, int>;

Counts Of(const Player &player);
/// Its members' together, and by how much the developer tools have changed that.
Counts Of(const Clan &clan, Players &players);

// For the developer tools. What makes no sense changes nothing.
void Set(Player &player, PvmStatType type, int count);
void Set(Clan &clan, Players &players, PvmStatType type, int count);
} // namespace PvmStats
