#pragma once

#include "server/combat/Fight.h"

/// Continues the player's fight for `seconds` from `Player::LastSeen`, or until the player dies, and writes
/// the outcome into the snapshot. The loot and the content of the loot bag go into the inventory, as far as
/// there are free slots. `onKill` is called for each killed monster, and may set another one in
/// `Player::Fight`.
void CatchUpOfflineFight(Player &player, double seconds, Random &random, LoginDataMessage &snapshot,
                         const std::function<void(const JobTask &, const PlayerHit &)> &onKill);

/// Ends a fight that does not continue offline, or that ended without the player's knowledge. The player gets
/// the loot, because there was no time to collect it.
void CollectLootAfterFight(Player &player, LoginDataMessage &snapshot);
