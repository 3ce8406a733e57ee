#pragma once

#include <functional>

#include "base/DateTime.h"

/// The date and time that the game goes by, in UTC: the server's, as soon as ServerClock has heard of it. A
/// test can set it; from then on it moves with the frame clock instead.
namespace GameTime
{
DateTime Now();

void Set(DateTime now);
/// Back to the real time.
void Reset();

/// Does something as if it were another time: it happened then.
void DoAt(DateTime then, const std::function<void()> &action);
} // namespace GameTime
