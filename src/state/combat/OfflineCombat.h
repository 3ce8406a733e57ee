#pragma once

#include "data/combat/LootBag.h"

struct CombatOfflineProgressNetwork;

/// Applies fights that continued while the player was offline. The login data contains the experience and
/// health after the fight, but the items from before it and a list of changes.
namespace OfflineCombat
{
/// Applies the changes to the player's items. Call it only once for each login. Returns the loot that did not
/// fit into the inventory: it is in the loot bag if the fight continues, otherwise the server keeps it for
/// later, unless the player died.
LootBag Apply(const CombatOfflineProgressNetwork &progress);
/// Shows the fight again if it is still running on the server.
void Resume(const CombatOfflineProgressNetwork &progress);
} // namespace OfflineCombat
