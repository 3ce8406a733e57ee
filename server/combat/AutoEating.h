#pragma once

#include "server/Player.h"

/// Chooses the food that a player eats in a fight.
namespace AutoEating
{
/// Health in percent below which a player eats, unless the player has set another value.
constexpr int DefaultThreshold = 50;

/// Returns whether the player eats automatically. This requires an upgrade that the player owns and has
/// turned on: "auto-eat" or "picky eater".
bool IsEnabled(const Player &player);
/// Returns the food that the player has requested, if it is in the inventory. Otherwise returns what auto-eat
/// chooses, or `nullptr`.
const Item *Choose(const Player &player, int chosenItemId);
/// Returns the food that the player has requested, if only eating it before the hit saves the player's life.
/// Otherwise returns `nullptr`.
const Item *ChooseBeforeHit(const Player &player, int chosenItemId, int damage);
/// Returns the food that auto-eat chooses at this health. Returns `nullptr` if the health is not below the
/// player's threshold, or if there is no food.
const Item *ChooseForHealth(const Player &player, int health);
} // namespace AutoEating
