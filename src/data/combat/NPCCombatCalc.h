#pragma once

#include "data/skilling/JobTask.h"

/// Combat values of monsters.
namespace NPCCombatCalc
{
int GetNpcMaxHit(const JobTask &task, AttackStyle attackStyle);

// Currently unused.
int CalculateCombatLevel(const JobTask &task);
} // namespace NPCCombatCalc
