#pragma once

#include <ctime>

/// Returns the seconds since the computer was started, including the time it was asleep. Not affected by
/// changes of the system time.
inline double SecondsSinceBoot()
{
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}
