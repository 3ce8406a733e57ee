#pragma once

#include "data/skilling/JobTask.h"

/// The monster's side of a fight.
namespace NPCCombatCalc
{
int GetNpcMaxHit(const JobTask &task, AttackStyle attackStyle);

// Without a caller in the game.
int CalculateCombatLevel(const JobTask &task);
} // namespace NPCCombatCalc
