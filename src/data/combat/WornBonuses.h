#pragma once

#include "data/items/Item.h"

/// What the worn items give together in a fight.
namespace WornBonuses
{
/// Of one of the nine bonuses: `Total(&Item::ArcheryStrengthBonus)`.
int Total(int Item::*bonus, const PlayerFacts &player = PlayerFacts::Local());

// In percent, enchantments included. The first two belong to the style of the weapon in his hand.
float GetAccuracyBoost(const PlayerFacts &player = PlayerFacts::Local());
float GetDamageBoost(const PlayerFacts &player = PlayerFacts::Local());
float GetDefenceReductionBoost(const PlayerFacts &player = PlayerFacts::Local());
} // namespace WornBonuses
