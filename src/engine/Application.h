#pragma once

#include <string>

#include "base/Event.h"

/// This build of the game and the device that it runs on.
namespace Application
{
/// The game went into the background (true), where nobody sees it, or has come back.
inline Event<bool> OnApplicationPause;
/// The game got the keyboard (true), or another program did. It may be in sight all the time.
inline Event<bool> OnApplicationFocus;
/// From now on the system is heard when it says so.
void FollowPauses();

/// One plain decimal, such as "1.5", which the servers compare as a number.
const std::string &Version();
/// Throws std::runtime_error when the version is no number.
double VersionNumber();
/// For tests of what another build would do.
void SetVersion(std::string version);

/// The English name of the language that the device is set to, such as "German".
std::string SystemLanguage();
/// From now on the game writes numbers as the device does.
void ApplyNumberFormat();

/// The same at every start on this device, and of no use outside this game.
std::string DeviceId();
} // namespace Application
