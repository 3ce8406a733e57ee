#pragma once

#include <cstdint>
#include <string>

#include "data/Enums.h"
#include "messages/MessageNames.h"

/// When the player wants to eat by himself in a fight. The server learns of it with the next request for one,
/// and only if he then does so: until it has, it goes by `PlayerToggleableSettings::AutoEatPercentage`.
namespace AutoEatSettings
{
/// Below so many percent of his health, whatever the switches say. He goes on with the server's threshold,
/// unless he has chosen another one here since.
int Threshold();
void SetThreshold(int percentage);

/// Turns `AutoEat` or `PickyEater` on or off. They exclude each other, and the newer one counts.
void Set(PlayerToggleableSetting way, bool on);
/// One who comes with both ways is a picky eater if he can.
void ResolveConflictAtLogin();

// What a request for a fight carries
/// 0 unless one of the two ways of eating is on.
std::uint8_t GetEatPercentage();
/// He takes the food that wastes least in place of the first one.
bool UsingPickyEater();
/// The server has begun that fight.
void OnRead(const StartCombatMessage &request);
/// The same for a fight that begins without such a request: a group's, and one against a clan's boss.
void SendFoodSettings();
} // namespace AutoEatSettings
