#pragma once

#include "data/combat/LootBag.h"

struct CombatOfflineProgressNetwork;

/// Applies a fight that continued while the player was offline. The login data contains the experience and
/// health after the fight, but the items from before the fight and a list of their changes.
namespace OfflineCombat
{
/// Adds the loot that the player received while offline to the inventory, and removes the items that were
/// used up. Call it only once after each login. Returns the loot that did not fit into the inventory.
LootBag Apply(const CombatOfflineProgressNetwork &progress);
/// Continues the fight on the client if it is still running on the server.
void Resume(const CombatOfflineProgressNetwork &progress);
} // namespace OfflineCombat
