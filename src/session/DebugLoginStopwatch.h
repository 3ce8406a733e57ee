#pragma once

/// Measures for the developer tools how long a sign-in takes, from the press to the snapshot.
namespace DebugLoginStopwatch
{
void Restart();
/// Logs the time when the deployment has developer tools and the watch is running.
void Stop();
} // namespace DebugLoginStopwatch
