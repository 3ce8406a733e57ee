#pragma once

#include <functional>

#include "base/DateTime.h"

/// The date and time that the game goes by, in UTC. A test can set it; from then on it moves with the
/// frame clock instead of this machine's.
namespace GameTime
{
DateTime Now();

void Set(DateTime now);
/// Back to this machine's clock.
void Reset();

/// Does something as if it were another time: it happened then.
void DoAt(DateTime then, const std::function<void()> &action);
} // namespace GameTime
