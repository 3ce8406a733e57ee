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

/// What each hit teaches those who fight in a group of so many. Alone it is 1.
float GetGroupExperienceMultiplier(size_t members, bool withClanMate,
                                   const PlayerFacts &player = PlayerFacts::Local());
/// What one attack skill gets for that damage with the weapon in his hand, without an ad boost.
float GetBaseExperienceForCombatHit(int damage, float expMultiplier,
                                    const PlayerFacts &player = PlayerFacts::Local());
/// The same for all skills together, health included.
float GetFullBaseExperienceForCombatHit(int damage, float expMultiplier);

int CalculateCombatLevel(const PlayerFacts &player = PlayerFacts::Local());
} // namespace PlayerCombatCalc
