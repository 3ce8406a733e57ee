#pragma once

#include "engine/Clock.h"

/// Waits until the frame clock reaches the given time. If that time has already passed, continues immediately
/// instead of in the next frame. So after the computer has slept, a fight can catch up on several minutes
/// within one frame.
inline Await<> AtTime(double time)
{
    if (time <= Clock::Now())
        return Await<>([](const auto &done) { done({}); });
    return Clock::Seconds(time - Clock::Now());
}
