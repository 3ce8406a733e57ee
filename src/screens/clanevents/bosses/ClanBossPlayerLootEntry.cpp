/*
 * Fills one row with a player's name and received items.
 */
#include "screens/clanevents/bosses/ClanBossPlayerLootEntry.h"

void ClanBossPlayerLootEntry::Setup(const PlayerLoot &loot)
{
    name.SetText(loot.first);
    receivedItems.Fill(loot.second);
}
