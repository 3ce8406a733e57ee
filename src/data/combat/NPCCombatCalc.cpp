#include "data/combat/NPCCombatCalc.h"

#include "base/NumericExtensions.h"
#include "data/combat/MaximumHit.h"
#include "data/combat/StyleFamily.h"

int NPCCombatCalc::GetNpcMaxHit(const JobTask &task, AttackStyle attackStyle)
{
    const auto &family = StyleFamily::Of(attackStyle);
    return NumericExtensions::ToInt(
        MaximumHit::FromStrength(task.*family.EnemyStrengthLevel, task.*family.EnemyStrengthBonus));
}
