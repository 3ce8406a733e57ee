#pragma once

#include <functional>

#include "base/DateTime.h"

/// The game's date and time in UTC. Follows the server's clock once ServerClock has been synchronised. Tests
/// can set it; after that it advances with the frame clock.
namespace GameTime
{
DateTime Now();

void Set(DateTime now);
/// Returns to the real time after a call of Set.
void Reset();

/// Runs `action` immediately. Meanwhile, Now() returns the time `then`. Used for events that happened in the
/// past.
void RunAsOf(DateTime then, const std::function<void()> &action);
} // namespace GameTime
