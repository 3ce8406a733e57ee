#include "screens/clanevents/events/CombatLootEventFinishedPlayerEntry.h"

void CombatLootEventFinishedPlayerEntry::Setup(const ClanEventWinner &winner)
{
    username.SetText(winner.Username);
    damage.SetText(std::to_string(winner.DamageDealt));
    receivedItems.Fill(winner.Loot);
}
