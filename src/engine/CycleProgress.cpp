#include "engine/CycleProgress.h"

#include <cmath>

#include "engine/Clock.h"

double CycleProgress(double began, double secondsOfACycle)
{
    return secondsOfACycle > 0 ? std::fmod(Clock::Now() - began, secondsOfACycle) / secondsOfACycle : 0;
}
