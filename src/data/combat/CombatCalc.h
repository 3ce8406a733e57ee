#pragma once

#include "data/combat/MaximumHit.h"
#include "data/skilling/JobTask.h"

/// All that decides an attack, read once from player and monster. What is left is luck, and quick.
struct AttackOdds {
    int DodgeChance = 0;   ///< percent; without any there is no draw
    int AccuracyRolls = 0; ///< the attacker draws from 0 up to below this, the defender likewise
    int DefenceRolls = 0;
    double AccuracyBoost = 0; ///< percent, on the number drawn
    double DefenceBoost = 0;
    ::MaximumHit MaximumHit;

    /// The damage of one attack; 0 for a miss.
    int Roll(Random &random) const;
};

/// The rules of a fight. The server decides by them, and the client forecasts.
namespace CombatCalc
{
/// The weakness is the one that the server announced for this fight, not the monster's own.
AttackOdds GetPlayerOdds(const JobTask &npcTask, AttackStyle npcAttackStyleWeakness,
                         const PlayerFacts &player = PlayerFacts::Local());
/// For `None` the monster uses its own style.
AttackOdds GetNpcOdds(const JobTask &npcTask, AttackStyle npcAttackStyle,
                      const PlayerFacts &player = PlayerFacts::Local());

/// Between two attacks of the player, with all that makes him faster.
int GetPlayerAttackIntervalMS(const PlayerFacts &player = PlayerFacts::Local());
/// Of the weapon itself; null for bare hands.
int GetWeaponIntervalMS(const Item *weapon);
AttackType GetAttackTypeFromAttackStyle(AttackStyle style);
} // namespace CombatCalc
