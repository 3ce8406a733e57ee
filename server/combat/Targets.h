#pragma once

#include <algorithm>
#include <vector>

#include "base/Random.h"

/// Calls `strike` for `count` random targets, at least one, each of them once.
template<class Target, class Strike>
void HitRandomTargets(std::vector<Target> living, int count, Random &random, Strike strike)
{
    const auto drawn = std::min(size_t(std::max(1, count)), living.size());
    for (size_t i = 0; i < drawn; ++i) {
        std::swap(living[i], living[i + size_t(random.Next(int(living.size() - i)))]);
        strike(living[i]);
    }
}
