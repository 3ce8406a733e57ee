#pragma once

#include <cstdint>

/// When the player wants to eat by himself in a fight. The server learns of it with the next request for one.
namespace EatingSettings
{
/// Below so many percent of his health, whatever the switches say.
int Threshold();
void SetThreshold(int percentage);

// What a request for a fight carries
/// 0 unless one of the two ways of eating is on.
std::uint8_t GetEatPercentage();
/// He takes the food that wastes least in place of the first one.
bool UsingPickyEater();
} // namespace EatingSettings
