#pragma once

#include <string>

#include "base/Event.h"

/// Information about this build of the game and the device it runs on.
namespace Application
{
/// Raised with true when the game is moved to the background and no longer visible, and with false when it is
/// visible again.
inline Event<bool> OnApplicationPause;
/// Raised with true when the game's window gets the keyboard focus, and with false when it loses it. The
/// window may still be visible without focus.
inline Event<bool> OnApplicationFocus;
/// Starts raising OnApplicationPause and OnApplicationFocus.
void WatchApplicationState();

/// Returns the game's version as a decimal number, such as "1.5". The servers compare it numerically.
const std::string &Version();
/// Throws std::runtime_error if the version is not a number.
double VersionNumber();
/// Lets tests simulate another version of the game.
void SetVersion(std::string version);

/// Returns the English name of the device's language, such as "German".
std::string SystemLanguage();
/// Sets the decimal and thousands separators of NumberFormat to those of the device's locale.
void ApplyNumberFormat();

/// Returns an id that stays the same for this device. It is derived for this game only, so other programs
/// cannot use it to recognise the player.
std::string DeviceId();
} // namespace Application
