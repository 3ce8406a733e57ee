#pragma once

/// Controls whether the device may turn off its screen while the game runs.
namespace ScreenSleep
{
/// Keeps the screen on if `prevent` is true, at most until the program ends. If it is false, the device may
/// turn off the screen again. Has no effect on desktops without a screen saver.
void Prevent(bool prevent);
} // namespace ScreenSleep
