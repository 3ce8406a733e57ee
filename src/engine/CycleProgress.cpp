/*
 * Turns elapsed time into a repeating fraction: 25 seconds with 10-second cycles give 0.5.
 */
#include "engine/CycleProgress.h"

#include <cmath>

#include "engine/Clock.h"

double CycleProgress(double startTime, double cycleSeconds)
{
    return cycleSeconds > 0 ? std::fmod(Clock::Now() - startTime, cycleSeconds) / cycleSeconds : 0;
}
