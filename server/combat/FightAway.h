#pragma once

#include "base/Random.h"
#include "server/Player.h"

struct JobTask;

/// Lets the player's fight go on for that long, or until he dies, and writes the outcome into the snapshot
/// that was taken of him before. What he has won goes into his inventory, with what lay in his bag.
void CatchUpOnFight(Player &player, const JobTask &monster, double seconds, Random &random,
                    LoginDataMessage &snapshot);
