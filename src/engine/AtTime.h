#pragma once

#include "engine/Clock.h"

/// Waits until the clock shows that time, which is later each time. When it does already, this goes on at
/// once and not in the next frame: after a sleep, minutes pass in a single one, and a fight in which two
/// blows fall together would stand still for the rest of it.
inline Await<> AtTime(double time)
{
    if (time <= Clock::Now())
        return Await<>([](const auto &done) { done({}); });
    return Clock::Seconds(time - Clock::Now());
}
