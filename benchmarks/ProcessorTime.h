#pragma once

#include <ctime>

/// Returns the processor time that this thread has used so far, in milliseconds. Not affected by other
/// programs.
inline double ProcessorTimeSoFar()
{
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

/// Returns the processor time that `work` needs on this thread, in milliseconds.
template<class Work>
double ProcessorTime(Work work)
{
    const double start = ProcessorTimeSoFar();
    work();
    return ProcessorTimeSoFar() - start;
}
