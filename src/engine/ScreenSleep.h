#pragma once

/// Whether the device may darken its screen while the game runs.
namespace ScreenSleep
{
/// Asks the desktop's screen saver, without waiting; where there is none, nothing changes. The request
/// ends with the program.
void Prevent(bool prevent);
} // namespace ScreenSleep
