#pragma once

#include <cstdlib>

/// Returns true if `./test` only checks that the benchmarks run. Waits and repetitions are then shortened, so
/// the results have no meaning.
inline bool IsTrial()
{
    return std::getenv("TRIAL");
}
