#pragma once

#include "data/combat/LootBag.h"

struct CombatOfflineProgressNetwork;

/// A fight goes on while the player is away. The login data has his experience and health as the fight left
/// them, but his items as they were before it, and a record of what changed.
namespace OfflineCombat
{
/// Brings the items up to date; once for each record. Answers the loot that found no room: it waits in the
/// bag if the fight goes on, and else the server keeps it until there is room, unless he died.
LootBag Apply(const CombatOfflineProgressNetwork &progress);
/// Takes the fight up again if it still runs on the server.
void Resume(const CombatOfflineProgressNetwork &progress);
} // namespace OfflineCombat
