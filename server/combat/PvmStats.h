#pragma once

#include "server/Players.h"
#include "server/clan/Clan.h"

/// The number of won boss fights and raids, by type. Also contains the types that were never won, because the
/// developer tools only list what they receive.
namespace PvmStats
{
using Counts = OrderedMap<PvmStatType, int>;

Counts Of(const Player &player);
/// Returns how often the clan has defeated each boss and raid: the sum for all members, plus the changes made
/// with the developer tools.
Counts Of(const Clan &clan, Players &players);

// For the developer tools. Invalid values are ignored.
void Set(Player &player, PvmStatType type, int count);
void Set(Clan &clan, Players &players, PvmStatType type, int count);
} // namespace PvmStats
