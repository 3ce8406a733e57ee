#include "data/combat/NPCCombatCalc.h"

#include "base/NumericExtensions.h"
#include "data/combat/AttackStyleStats.h"
#include "data/combat/MaximumHit.h"

int NPCCombatCalc::GetNpcMaxHit(const JobTask &task, AttackStyle attackStyle)
{
    const auto &stats = AttackStyleStats::Of(attackStyle);
    return NumericExtensions::ToInt(
        MaximumHit::FromStrength(task.*stats.EnemyStrengthLevel, task.*stats.EnemyStrengthBonus));
}
