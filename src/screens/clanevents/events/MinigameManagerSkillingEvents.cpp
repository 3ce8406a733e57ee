#include "screens/clanevents/events/MinigameManagerSkillingEvents.h"

#include "data/clanevents/ClanEventRules.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "screens/clanevents/events/ParticipantNames.h"
#include "state/player/PlayerData.h"

using LocalizationManager::GetLocalizedValue;

MinigameManagerSkillingEvents::MinigameManagerSkillingEvents(ViewModel *parent) : ViewModel(parent)
{
    KeepFresh([this] { players.Fill(ParticipantNames()); }, MinigameManager::OnParticipantsChanged);
    KeepFresh([this] { SetupStats(); });
}

void MinigameManagerSkillingEvents::SetupStats()
{
    const auto type = MinigameManager::Instance().CurrentMinigame->Skill;
    const int level = PlayerData::Instance().Skills.GetLevel(type);
    const int skillPart = int(ClanEventRules::CalculatePowerFromSkill(level));
    const int total = ClanEventRules::CalculateTotalPower(type);
    skill.SetIcon(SkillManager::GetIconName(type));
    powerFromSkill.SetText(
        GetLocalizedValue("skill_power", SkillManager::GetLocalizedName(type), std::to_string(skillPart)));
    powerFromBoosts.SetText(GetLocalizedValue("boosts_power", std::to_string(total - skillPart)));
    totalPower.SetText(GetLocalizedValue("total_power", std::to_string(total)));
}
