#pragma once

#include <cstdint>

#include "data/Enums.h"

/// When the player wants to eat by himself in a fight. The server learns of it with the next request for one.
namespace EatingSettings
{
/// Below so many percent of his health, whatever the switches say.
int Threshold();
void SetThreshold(int percentage);

/// Turns `AutoEat` or `PickyEater` on or off. They exclude each other, and the newer one counts.
void Set(PlayerToggleableSetting way, bool on);
/// For a player who comes with both: he goes on as a picky eater if he can.
void SettleAtSignIn();

// What a request for a fight carries
/// 0 unless one of the two ways of eating is on.
std::uint8_t GetEatPercentage();
/// He takes the food that wastes least in place of the first one.
bool UsingPickyEater();
} // namespace EatingSettings
