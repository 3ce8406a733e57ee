#pragma once

#include <cstdint>
#include <string>

#include "data/Enums.h"
#include "messages/MessageNames.h"

/// The player's auto-eat settings for fights. The server receives them with the next request to start a
/// fight. Until then it uses `PlayerToggleableSettings::AutoEatPercentage`.
namespace AutoEatSettings
{
/// The health, in percent, below which auto-eat uses food. Returned even if auto-eat is off. Defaults to the
/// value saved on the server, until the player selects another one on this device.
int Threshold();
void SetThreshold(int percentage);

/// Turns `AutoEat` or `PickyEater` on or off. They exclude each other: turning one on turns the other off.
void Set(PlayerToggleableSetting setting, bool on);
/// `AutoEat` and `PickyEater` exclude each other. If both are on at login, keeps `PickyEater` if it is
/// unlocked, otherwise `AutoEat`.
void ResolveConflictAtLogin();

// Values sent with a request to start a fight

/// The threshold in percent, or 0 if both `AutoEat` and `PickyEater` are off.
std::uint8_t GetEatPercentage();
/// Whether auto-eat selects the food that wastes the least healing instead of the first food in the
/// inventory.
bool UsingPickyEater();
/// Stores the settings that the server has received with `request`. Call it when the server confirms the
/// fight.
void OnConfirmed(const StartCombatMessage &request);
/// Sends the settings in a message of their own, for group fights and clan boss fights. These start without a
/// `StartCombatMessage` from this client.
void SendFoodSettings();
} // namespace AutoEatSettings
