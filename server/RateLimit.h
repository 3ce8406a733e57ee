#pragma once

#include <algorithm>
#include <map>
#include <vector>

#include "engine/Clock.h"

/// How often each may do something that others hear of. Their clients take in all of it, and whoever falls
/// too far behind loses his line. So it is for floods: no hand reaches it.
template<class Who>
class RateLimit
{
public:
    explicit RateLimit(size_t mostInTenSeconds) : most(mostInTenSeconds) {}

    bool IsReached(const Who &who) const
    {
        const auto done = times.find(who);
        return done != times.end() && size_t(std::ranges::count_if(done->second, IsRecent)) >= most;
    }
    void Count(const Who &who)
    {
        auto &done = times[who];
        std::erase_if(done, [](double time) { return !IsRecent(time); });
        done.push_back(Clock::Now());
    }

private:
    static bool IsRecent(double time) { return time >= Clock::Now() - 10; }

    size_t most;
    std::map<Who, std::vector<double>> times;
};
