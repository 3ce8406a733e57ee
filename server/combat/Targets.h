#pragma once

#include <algorithm>
#include <vector>

#include "base/Random.h"

/// Calls `act` once for each of `count` random targets. If there are fewer targets, calls it for all.
template<class Target, class Action>
void HitRandomTargets(std::vector<Target> targets, int count, Random &random, Action act)
{
    const auto targetCount = std::min(size_t(std::max(1, count)), targets.size());
    for (size_t i = 0; i < targetCount; ++i) {
        std::swap(targets[i], targets[i + size_t(random.Next(int(targets.size() - i)))]);
        act(targets[i]);
    }
}
