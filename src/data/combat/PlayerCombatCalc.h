#pragma once

#include "data/combat/MaximumHit.h"
#include "data/skilling/TaskCompletion.h"

/// The player's side of a fight.
namespace PlayerCombatCalc
{
// What his items are worth against that monster, with all that strengthens them
double GetPlayerAccuracyEquipmentBonus(const JobTask &task, AttackStyle attackStyle,
                                       AttackStyle npcAttackStyleWeakness,
                                       const PlayerFacts &player = PlayerFacts::Local());
double GetPlayerStrengthEquipmentBonus(const JobTask &task, AttackStyle attackStyle,
                                       AttackStyle npcAttackStyleWeakness,
                                       const PlayerFacts &player = PlayerFacts::Local());
double GetPlayerDefenceEquipmentBonus(AttackStyle attackStyle, const JobTask &task,
                                      const PlayerFacts &player = PlayerFacts::Local());

/// What raises the number that he draws for his accuracy, in percent.
double GetAccuracyBoost(const PlayerFacts &player = PlayerFacts::Local());
MaximumHit GetMaximumHit(const JobTask &task, AttackStyle npcAttackStyleWeakness,
                         const PlayerFacts &player = PlayerFacts::Local());
/// Drawn for one hit.
int GetPlayerMaxHit(Random &random, const JobTask &task, AttackStyle npcAttackStyleWeakness,
                    const PlayerFacts &player = PlayerFacts::Local());

int CalculateCombatLevel(const PlayerFacts &player = PlayerFacts::Local());
} // namespace PlayerCombatCalc
