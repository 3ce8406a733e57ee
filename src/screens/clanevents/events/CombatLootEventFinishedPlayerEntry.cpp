#include "screens/clanevents/events/CombatLootEventFinishedPlayerEntry.h"

void CombatLootEventFinishedPlayerEntry::Setup(const MinigameParticipant &participant)
{
    username.SetText(participant.Username);
    damage.SetText(std::to_string(participant.EventProgress));
    receivedItems.Fill(participant.Loot);
}
