#include "screens/clanevents/bosses/ClanBossKillRequirementEntry.h"

#include "screens/clanevents/cup/ObjectiveLook.h"
#include "ui/look/GraphicalAssets.h"

void ClanBossKillRequirementEntry::Setup(const PvmStatRequirement &required, int currentKills)
{
    currentScore = currentKills;
    requiredScore = required.Requirement;
    const auto kind = ObjectiveType::CombatKills;
    const auto objective = ClanCup::ObjectiveFor(required.StatType, kind);
    boss.SetIcon(ObjectiveLook::IconOf(objective, kind));
    boss.SetText(ObjectiveLook::NameOf(objective, kind));
    kills.SetText(std::to_string(requiredScore) + " (" + std::to_string(currentScore) + ")");
    kills.SetColor(RequirementsMet() ? GraphicalAssets::PositiveColour : GraphicalAssets::NegativeColour);
}
