#pragma once

#include "data/combat/MaximumHit.h"
#include "data/skilling/TaskCompletion.h"

/// Combat values of players.
namespace PlayerCombatCalc
{
// The player's equipment bonuses against a monster, including boosts from upgrades, quests and the monster's
// weakness
double GetPlayerAccuracyEquipmentBonus(const JobTask &task, AttackStyle attackStyle,
                                       AttackStyle npcAttackStyleWeakness,
                                       const PlayerFacts &player = PlayerFacts::Local());
double GetPlayerStrengthEquipmentBonus(const JobTask &task, AttackStyle attackStyle,
                                       AttackStyle npcAttackStyleWeakness,
                                       const PlayerFacts &player = PlayerFacts::Local());
double GetPlayerDefenceEquipmentBonus(AttackStyle attackStyle, const JobTask &task,
                                      const PlayerFacts &player = PlayerFacts::Local());

/// The percentage added to the player's accuracy roll.
double GetAccuracyBoost(const PlayerFacts &player = PlayerFacts::Local());
MaximumHit GetMaximumHit(const JobTask &task, AttackStyle npcAttackStyleWeakness,
                         const PlayerFacts &player = PlayerFacts::Local());
/// Returns the maximum damage for one hit. Random while a potion of dark magic is active.
int GetPlayerMaxHit(Random &random, const JobTask &task, AttackStyle npcAttackStyleWeakness,
                    const PlayerFacts &player = PlayerFacts::Local());

/// The experience multiplier for a group of that size. 1 for a player who fights alone.
float GetGroupExperienceMultiplier(size_t members, bool withClanMate,
                                   const PlayerFacts &player = PlayerFacts::Local());
/// The experience that a hit gives in one combat skill, without the ad boost. If the hit trains several
/// combat skills, each of them gets this amount.
float GetBaseExperienceForCombatHit(int damage, float expMultiplier,
                                    const PlayerFacts &player = PlayerFacts::Local());
/// The full experience for the damage: the sum for all skills, including health. Excludes the ad boost.
float GetFullBaseExperienceForCombatHit(int damage, float expMultiplier);

int CalculateCombatLevel(const PlayerFacts &player = PlayerFacts::Local());
} // namespace PlayerCombatCalc
