#include "screens/clanevents/bosses/ClanBossLootEntry.h"

#include "data/items/ItemDatabase.h"

void ClanBossLootEntry::Setup(const ClanBossLoot &won)
{
    item.SetupItem(ItemDatabase::FindItem(won.ItemId), won.ItemAmount, false);
    username.SetText(won.Username);
}
