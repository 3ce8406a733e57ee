#pragma once

#include "engine/Clock.h"

/// Waits until the frame clock reaches the given time. Continues immediately if that time has already passed.
/// So after the computer has slept, a fight can catch up on several minutes within one frame.
inline Await<> AtTime(double time)
{
    if (time <= Clock::Now())
        return Await<>([](const auto &done) { done({}); });
    return Clock::Seconds(time - Clock::Now());
}
