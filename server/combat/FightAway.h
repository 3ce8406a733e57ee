#pragma once

#include "server/combat/Fight.h"

/// Lets the player's fight go on for that long, or until he dies, and writes the outcome into the snapshot
/// that was taken of him before. What he has won goes into his inventory, with what lay in his bag. `onKill`
/// hears of each monster.
void CatchUpOnFight(Player &player, const JobTask &monster, double seconds, Random &random,
                    LoginDataMessage &snapshot, const std::function<void(const PlayerBlow &)> &onKill);
