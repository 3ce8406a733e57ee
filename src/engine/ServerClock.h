#pragma once

#include "base/DateTime.h"

/// Estimates the game server's time, which GameTime uses. The player's system clock may be wrong, and many
/// times sent by the server are compared with the current time.
namespace ServerClock
{
/// Sets the clock by the timestamp of a server's message. Called for each message before it is handled.
void Synchronize(DateTime sent);

/// Returns how far the server's clock is ahead of this computer's clock.
TimeSpan Offset();
/// Returns how long the current message was delayed, for example because the game's process was stopped.
TimeSpan Delay();
} // namespace ServerClock
