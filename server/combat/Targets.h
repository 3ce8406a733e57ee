#pragma once

#include <algorithm>
#include <vector>

#include "base/Random.h"

/// Calls `act` once for each of `count` random targets. If there are fewer targets, calls it for all.
template<class Target, class Action>
void HitRandomTargets(std::vector<Target> living, int count, Random &random, Action act)
{
    const auto rolled = std::min(size_t(std::max(1, count)), living.size());
    for (size_t i = 0; i < rolled; ++i) {
        std::swap(living[i], living[i + size_t(random.Next(int(living.size() - i)))]);
        act(living[i]);
    }
}
