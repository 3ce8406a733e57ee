#pragma once

#include "server/combat/Fight.h"

/// Lets the player's fight go on for that long since he was last seen, or until he dies, and writes the
/// outcome into the snapshot that was taken of him before. What he has won goes into his inventory, with what
/// lay in his bag, as far as there is room. `onKill` hears of each monster, and may put another one into
/// `Player::Fight`.
void CatchUpOfflineFight(Player &player, double seconds, Random &random, LoginDataMessage &snapshot,
                         const std::function<void(const JobTask &, const PlayerHit &)> &onKill);

/// For a fight that does not go on without him, or has ended without his knowledge. It is over, and he keeps
/// what he had won, since he had no time to collect it.
void CollectLootAfterFight(Player &player, LoginDataMessage &snapshot);
