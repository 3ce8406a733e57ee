/*
 * Supplies the texts of a skilling row from the participant and the current event's skill.
 */
#include "screens/clanevents/events/ClanEventPlayerSkilling.h"

#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"

using LocalizationManager::GetLocalizedValue;

void ClanEventPlayerSkilling::ShowTexts(const ClanEventParticipant &participant)
{
    const auto skill = MinigameManager::Instance().CurrentMinigame->Skill;
    // The level can use the statistics widget because this class keeps the base's empty
    // ShowStatistics, so the timer doesn't overwrite it.
    statistics.SetText(GetLocalizedValue("skill_level", SkillManager::GetLocalizedName(skill),
                                         std::to_string(participant.SkillLevel)));
    power.SetText(GetLocalizedValue("power", std::to_string(participant.AttackPower)));
    progress.SetText(GetLocalizedValue("progress", std::to_string(participant.EventProgress)));
}
