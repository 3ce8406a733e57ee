/*
 * Looks up a looted item by its id and shows it with its amount and receiver.
 */
#include "screens/clanevents/bosses/ClanBossLootEntry.h"

#include "data/items/ItemDatabase.h"

void ClanBossLootEntry::Setup(const ClanBossLoot &loot)
{
    item.SetupItem(ItemDatabase::FindItem(loot.ItemId), loot.ItemAmount, false);
    username.SetText(loot.Username);
}
