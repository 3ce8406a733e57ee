#pragma once

#include "screens/combat/CombatProtectionButton.h"
#include "screens/player/SkillProgressEntry.h"
#include "ui/Rows.h"

/// The panel between the player and the monster. Shows the combat skills, or the next attack and the
/// protections if the monster changes its attack type.
class SkillsAndProtectionsPanel : public ViewModel
{
    VIEW_MODEL(SkillsAndProtectionsPanel)
    WIDGET(skillsHeader)
    ROWS(SkillProgressEntry, skills)
    WIDGET(protectionsHeader)
    WIDGET(nextAttack)
    WIDGET(damageMitigated) ///< whether the selected protection has reduced the last hit
    ROWS(CombatProtectionButton, protections)

public:
    explicit SkillsAndProtectionsPanel(ViewModel *parent);

protected:
    void OnShown() override { ShowHeader(); }
    void OnHidden() override { damageMitigated.SetAlpha(0); }

private:
    void ShowHeader();
    Routine<> SwitchToProtections();
    void SelectProtection(AttackType type);
    void Refresh();
    Routine<> ShowHitResult(bool wasProtected);

    SingleRoutine headerAnimation;
    SingleRoutine attackAnimation;
};
