#pragma once

#include "engine/Clock.h"

/// Waits until the frame clock shows the given time. If that time has already passed, continues immediately
/// and not in the next frame. After the computer has slept, this lets a fight catch up on several minutes
/// within one frame.
inline Await<> AtTime(double time)
{
    if (time <= Clock::Now())
        return Await<>([](const auto &done) { done({}); });
    return Clock::Seconds(time - Clock::Now());
}
