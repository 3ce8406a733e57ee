/*
 * Supplies the texts of a loot event's row, with loot rolls as the progress and damage as a
 * statistic.
 */
#include "screens/clanevents/events/ClanEventPlayerCombatLoot.h"

#include "base/NumberFormat.h"
#include "engine/LocalizationManager.h"

using LocalizationManager::GetLocalizedValue;

void ClanEventPlayerCombatLoot::ShowTexts(const ClanEventParticipant &participant)
{
    ShowMaxHit(participant);
    progress.SetText(GetLocalizedValue("loot_rolls_received", std::to_string(participant.LootRolls)));
}

// Damage is shown beside its rate, so the timer renews both: 600 damage after 120 seconds gives
// 5.0 per second.
void ClanEventPlayerCombatLoot::ShowStatistics(const ClanEventParticipant &participant)
{
    statistics.SetText(GetLocalizedValue("damage_and_dps", std::to_string(participant.EventProgress),
                                         NumberFormat::Grouped(CalculateDamagePerSecond(participant), 1)));
}
