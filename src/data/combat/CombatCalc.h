#pragma once

#include "data/combat/MaximumHit.h"
#include "data/skilling/JobTask.h"

/// The odds of an attack. Attacker and defender each roll a random number, and the attack hits if the
/// attacker's number is higher. Calculated once from the player and the monster, so that many attacks can be
/// rolled quickly.
struct AttackOdds {
    int DodgeChance = 0;      ///< percent
    int AccuracyLimit = 0;    ///< maximum of the attacker's roll
    int DefenceLimit = 0;     ///< maximum of the defender's roll
    double AccuracyBoost = 0; ///< percent, added to the attacker's roll
    double DefenceBoost = 0;  ///< percent, added to the defender's roll
    ::MaximumHit MaximumHit;

    /// Rolls one attack. Returns the damage, or 0 for a miss.
    int Roll(Random &random) const;
};

/// Combat rules. The server uses them to decide attacks, the client uses them to forecast fights.
namespace CombatCalc
{
/// `npcAttackStyleWeakness` is the weakness that the server sent for this fight. It can differ from the
/// weakness in the monster's data.
AttackOdds GetPlayerOdds(const JobTask &npcTask, AttackStyle npcAttackStyleWeakness,
                         const PlayerFacts &player = PlayerFacts::Local());
/// With `AttackStyle::None`, the monster uses its default attack style.
AttackOdds GetNpcOdds(const JobTask &npcTask, AttackStyle npcAttackStyle,
                      const PlayerFacts &player = PlayerFacts::Local());

/// Milliseconds between two attacks of the player, including potion effects.
int GetPlayerAttackIntervalMS(const PlayerFacts &player = PlayerFacts::Local());
/// The weapon's own attack interval in milliseconds. `nullptr` means unarmed.
int GetWeaponIntervalMS(const Item *weapon);
/// Returns melee, archery or magic. Melee has several attack styles, such as stab and slash.
AttackType GetAttackTypeFromAttackStyle(AttackStyle style);
} // namespace CombatCalc
