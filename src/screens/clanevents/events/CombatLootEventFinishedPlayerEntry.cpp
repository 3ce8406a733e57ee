/*
 * Fills one result row with the receiver's name, a localized damage label with the number, and the
 * received items.
 */
#include "screens/clanevents/events/CombatLootEventFinishedPlayerEntry.h"

#include "engine/LocalizationManager.h"

void CombatLootEventFinishedPlayerEntry::Setup(const ClanEventLootReceiver &winner)
{
    username.SetText(winner.Username);
    damage.SetText(LocalizationManager::GetLocalizedValue("damage") + LocalizationManager::Colon() +
                   std::to_string(winner.DamageDealt));
    receivedItems.Fill(winner.Loot);
}
