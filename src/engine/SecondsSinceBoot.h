#pragma once

#include <ctime>

/// Unlike other clocks it goes on while the computer sleeps, and nobody can set it.
inline double SecondsSinceBoot()
{
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}
