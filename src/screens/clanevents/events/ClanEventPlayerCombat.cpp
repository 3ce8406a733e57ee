/*
 * Supplies the texts of a combat row, where the event progress is the damage dealt. The base class
 * calls ShowTexts on progress and ShowStatistics also on a timer, since both rates fall while no
 * damage is added.
 */
#include "screens/clanevents/events/ClanEventPlayerCombat.h"

#include <algorithm>

#include "base/NumberFormat.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/LocalizationManager.h"

using NumberFormat::Grouped;

void ClanEventPlayerCombat::ShowTexts(const ClanEventParticipant &participant)
{
    ShowMaxHit(participant);
    progress.SetText(LocalizationManager::GetLocalizedValue(
        "damage_and_experience_gained", std::to_string(participant.EventProgress),
        NumberFormat::Plain(participant.ExperienceReceived)));
}

void ClanEventPlayerCombat::ShowStatistics(const ClanEventParticipant &participant)
{
    statistics.SetText("DPS: " + Grouped(CalculateDamagePerSecond(participant), 1) +
                       " | XP P/H: " + Grouped(CalculateExpPerHour(participant)));
}

double ClanEventPlayerCombat::CalculateExpPerHour(const ClanEventParticipant &participant)
{
    // This equals 36 seconds, so a player 10 seconds into the event is rated as if 36 had passed.
    constexpr double shortest = 0.01; // hours; avoids a huge value at the start
    const auto &settings = SettingsDatabase::SharedSettings();
    const bool isMultiplied =
        MinigameManager::Instance().CurrentMinigame->EventType == ClanEventType::CombatBigExpDaily;
    // With 4 experience per damage and a multiplier of 2, 900 damage in half an hour gives 900 * 8
    // / 0.5 = 14400 per hour. In other events the factor is 1.
    const int perDamage =
        settings.CombatExpPerHit * (isMultiplied ? settings.CombatExperienceEventExpMultiplier : 1);
    return double(participant.EventProgress) * perDamage / std::max(shortest, SecondsSinceStart() / 3600);
}
