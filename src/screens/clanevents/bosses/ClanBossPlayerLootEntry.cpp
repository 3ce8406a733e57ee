#include "screens/clanevents/bosses/ClanBossPlayerLootEntry.h"

#include "data/items/ItemDatabase.h"

void ClanBossPlayerLootEntry::Setup(const Winner &winner)
{
    name.SetText(winner.first);
    receivedItems.Fill(winner.second, [](ItemTile &tile, const auto &stack) {
        tile.SetupItem(ItemDatabase::FindItem(stack.first), stack.second, false);
    });
}
