#pragma once

#include "data/items/Item.h"

/// Combat bonuses of all equipped items together.
namespace WornBonuses
{
/// Adds up one bonus of all equipped items, for example `TotalBonus(&Item::ArcheryStrengthBonus)`.
int TotalBonus(int Item::*bonus, const PlayerFacts &player = PlayerFacts::Local());

// Boosts in percent, including enchantments. Accuracy and damage boosts depend on the attack style of the
// equipped weapon.
float GetAccuracyBoost(const PlayerFacts &player = PlayerFacts::Local());
float GetDamageBoost(const PlayerFacts &player = PlayerFacts::Local());
float GetDefenceReductionBoost(const PlayerFacts &player = PlayerFacts::Local());
} // namespace WornBonuses
