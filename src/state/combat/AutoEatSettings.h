#pragma once

#include <cstdint>
#include <string>

#include "data/Enums.h"
#include "messages/MessageNames.h"

/// The player's auto-eat settings for fights. The client sends them to the server when a fight starts. Until
/// then, the server uses its previous values.
namespace AutoEatSettings
{
/// Auto-eat uses food when the health is below this percentage. Returns the selected value even if auto-eat
/// is off.
int Threshold();
void SetThreshold(int percentage);

/// Turns `AutoEat` or `PickyEater` on or off. `AutoEat` uses the first food in the inventory, `PickyEater`
/// the food that wastes the least healing. Turning one on turns the other one off.
void Set(PlayerToggleableSetting setting, bool on);
/// Turns one of the two kinds of auto-eat off if both are on at login. Keeps `PickyEater` if the player has
/// unlocked it, otherwise `AutoEat`.
void ResolveConflictAtLogin();

// Values in the request to start a fight

/// Auto-eat uses food when the health is below this percentage. 0 if auto-eat is off.
std::uint8_t GetEatPercentage();
/// Whether auto-eat selects the food that wastes the least healing. Otherwise it uses the first food in the
/// inventory.
bool UsingPickyEater();
/// Stores the auto-eat threshold from the client's `request`, because the server uses it from now on. Call it
/// when the server has confirmed the fight.
void OnConfirmed(const StartCombatMessage &request);
/// Sends the settings in a separate message. Needed for group fights and clan boss fights, which start
/// without a `StartCombatMessage` from this client.
void SendFoodSettings();
} // namespace AutoEatSettings
