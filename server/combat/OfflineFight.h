#pragma once

#include "server/combat/Fight.h"

/// Continues the player's fight for `seconds` from `Player::LastSeen`, or until the player dies, and writes
/// the outcome into the snapshot. The loot and the content of the loot bag go into the inventory, as far as
/// there are free slots. `onKill` is called for each killed monster, and can choose the next monster by
/// changing `Player::Fight`.
void CatchUpOfflineFight(Player &player, double seconds, Random &random, LoginDataMessage &snapshot,
                         const std::function<void(const JobTask &, const PlayerHit &)> &onKill);

/// Gives the player the loot of a fight that a lost connection has ended, and lists it in `snapshot`.
void CollectLootAfterFight(Player &player, LoginDataMessage &snapshot);
