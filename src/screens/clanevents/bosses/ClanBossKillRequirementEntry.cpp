/*
 * Shows the required number of kills next to the player's own number, in a colour that tells
 * whether the requirement is met. Setup stores both values, and Refresh can draw them again
 * without new data.
 */
#include "screens/clanevents/bosses/ClanBossKillRequirementEntry.h"

#include "screens/clanevents/cup/ObjectiveAppearance.h"
#include "ui/look/GraphicalAssets.h"

ClanBossKillRequirementEntry::ClanBossKillRequirementEntry(ViewModel *parent) : ViewModel(parent)
{
    KeepFresh([this] { Refresh(); });
}

void ClanBossKillRequirementEntry::Setup(const PvmStatRequirement &required, int currentKills)
{
    this->required = required;
    currentScore = currentKills;
    Refresh();
}

void ClanBossKillRequirementEntry::Refresh()
{
    const auto kind = ObjectiveType::CombatKills;
    const auto objective = ClanCup::ObjectiveFor(required.StatType, kind);
    boss.SetIcon(ObjectiveAppearance::IconOf(objective, kind));
    boss.SetText(ObjectiveAppearance::NameOf(objective, kind));
    // With 50 required and 20 achieved, this reads "50 (20)" in the negative colour. Exactly 50
    // already counts as met.
    kills.SetText(std::to_string(required.Requirement) + " (" + std::to_string(currentScore) + ")");
    kills.SetColor(RequirementsMet() ? GraphicalAssets::PositiveColour : GraphicalAssets::NegativeColour);
}
