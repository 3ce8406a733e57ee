#pragma once

#include "server/Player.h"

/// What fighters eat.
namespace AutoEating
{
/// Of health, in percent, until he has chosen another.
constexpr int DefaultThreshold = 50;

/// As he has set it, and paid for it.
bool IsEnabled(const Player &player);
/// The food that he asked for, if he carries it. Else, when his health is below his threshold, what he eats
/// by himself. Null for no meal.
const Item *Choose(const Player &player, int wantedItemId);
/// What anybody eats who has only so much health left; null while that is enough for him.
const Item *ChooseForHealth(const Player &player, int health);
} // namespace AutoEating
