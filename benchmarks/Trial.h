#pragma once

#include <cstdlib>

/// `./test` sets TRIAL, since it only wants to see that a benchmark runs. Waits and repetitions are then cut
/// short, and the figures mean nothing.
inline bool IsTrial()
{
    return std::getenv("TRIAL");
}
