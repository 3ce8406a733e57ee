#pragma once

struct CombatOfflineProgressNetwork;

/// A fight goes on while the player is away. The login data has his experience and health as the fight left
/// them, but his items as they were before it, and a record of what changed.
namespace OfflineCombat
{
/// Brings the items up to date; once for each record. False when some of the loot found no room.
bool Apply(const CombatOfflineProgressNetwork &progress);
/// Takes the fight up again if it still runs on the server.
void Resume(const CombatOfflineProgressNetwork &progress);
} // namespace OfflineCombat
