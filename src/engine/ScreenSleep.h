#pragma once

/// Controls whether the device may turn off its screen while the game runs.
namespace ScreenSleep
{
/// Sends a request to the desktop's screen saver, without waiting for the response. Has no effect on desktops
/// without a screen saver. The request is withdrawn automatically when the program ends.
void Prevent(bool prevent);
} // namespace ScreenSleep
