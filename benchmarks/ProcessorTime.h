#pragma once

#include <ctime>

/// The milliseconds that the work keeps this thread busy, whatever else runs on the machine.
template<class Work>
double ProcessorTime(Work work)
{
    const auto now = [] {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
    };
    const double start = now();
    work();
    return now() - start;
}
