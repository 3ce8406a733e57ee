#pragma once

#include <ctime>

/// How many milliseconds this thread has been busy, whatever else runs on the machine.
inline double ProcessorTimeSoFar()
{
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

/// The milliseconds that the work keeps this thread busy.
template<class Work>
double ProcessorTime(Work work)
{
    const double start = ProcessorTimeSoFar();
    work();
    return ProcessorTimeSoFar() - start;
}
