#pragma once

#include "server/bots/Bots.h"
#include "server/raids/RaidRuns.h"

/// Lets the companions do their share in a raid: they gather and make what the party lacks most, and wear
/// what lies in the vault.
void AddRaidBots(Bots &bots, RaidRuns &runs);
/// The levels without which they could make nothing that a fortress wants.
void TrainBotsForRaids(Bots &bots);
