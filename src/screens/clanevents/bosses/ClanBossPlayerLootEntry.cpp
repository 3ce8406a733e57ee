#include "screens/clanevents/bosses/ClanBossPlayerLootEntry.h"

void ClanBossPlayerLootEntry::Setup(const Winner &winner)
{
    name.SetText(winner.first);
    receivedItems.Fill(winner.second);
}
