#pragma once

#include "server/bots/Bots.h"
#include "server/raids/RaidRuns.h"

/// Makes bots work in a raid: they gather and craft what the party needs most, and equip items from the
/// vault.
void AddRaidBotActions(Bots &bots, RaidRuns &runs);
/// Raises the bots' levels so that they can craft what the citadel needs.
void TrainBotsForRaids(Bots &bots);
