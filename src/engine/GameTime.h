#pragma once

#include "base/DateTime.h"

/// The date and time that the game goes by, in UTC. A test can set it; from then on it moves with the
/// frame clock instead of this machine's.
namespace GameTime
{
DateTime Now();

void Set(DateTime now);
/// Back to this machine's clock.
void Reset();
} // namespace GameTime
