#pragma once

#include "screens/combat/CombatProtectionButton.h"
#include "screens/player/SkillProgressEntry.h"
#include "ui/Rows.h"

/// What stands between the fighters: the combat skills as they grow or, against a monster that changes its
/// attacks, what it does next and the protections against it.
class CombatHeaders : public Screen
{
    SCREEN(CombatHeaders)
    WIDGET(skillsHeader)
    ROWS(SkillProgressEntry, skills)
    WIDGET(protectionsHeader)
    WIDGET(nextAttack)
    WIDGET(damageMitigated) ///< whether the last hit was softened
    ROWS(CombatProtectionButton, protections)

public:
    explicit CombatHeaders(Screen *parent);

protected:
    void OnShown() override { ShowHeader(); }
    void OnHidden() override { damageMitigated.SetAlpha(0); }

private:
    void ShowHeader();
    Routine<> SwitchToProtections();
    void Choose(AttackType type);
    void Refresh();
    Routine<> ShowJudgement(bool right);

    RoutineSlot header;
    RoutineSlot attack;
};
