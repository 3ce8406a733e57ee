#include "screens/clanevents/events/CombatLootEventFinishedPlayerEntry.h"

#include "state/clanevents/MinigameManager.h"

void CombatLootEventFinishedPlayerEntry::Setup(const MinigameWinner &winner)
{
    const auto *participant = MinigameManager::Instance().Find(winner.Username);
    username.SetText(winner.Username);
    damage.SetText(std::to_string(participant ? participant->EventProgress : winner.DamageDealt));
    receivedItems.Fill(winner.Loot);
}
