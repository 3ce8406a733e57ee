#pragma once

#include <optional>

/// Measures for the developer tools how long a sign-in takes, from the press to the snapshot.
namespace DebugLoginStopwatch
{
void Restart();
/// Logs the time when the deployment has developer tools and the watch is running.
void Stop();
/// What the last `Stop` has logged.
std::optional<long> ElapsedMilliseconds();
} // namespace DebugLoginStopwatch
