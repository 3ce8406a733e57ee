#pragma once

#include <optional>

/// Measures the duration of a sign-in for the developer tools: from the player's click until the server has
/// sent the player's data.
namespace DebugLoginStopwatch
{
void Restart();
/// Stops the measurement and logs the result, if the deployment has developer tools.
void Stop();
/// Returns the result of the last call of `Stop`.
std::optional<long> ElapsedMilliseconds();
} // namespace DebugLoginStopwatch
