#pragma once

#include <algorithm>
#include <map>
#include <vector>

#include "engine/Clock.h"

/// How often each may do what others suffer from, such as something that they all hear of: their clients take
/// in all of it, and whoever falls too far behind loses his line. So most are for floods: no hand reaches
/// them.
template<class Who>
class RateLimit
{
public:
    explicit RateLimit(size_t most, double seconds = 10) : most(most), seconds(seconds) {}

    bool IsReached(const Who &who) const
    {
        const auto done = times.find(who);
        return done != times.end() &&
               size_t(std::ranges::count_if(done->second, [this](double time) { return IsRecent(time); })) >=
                   most;
    }
    void Count(const Who &who)
    {
        auto &done = times[who];
        std::erase_if(done, [this](double time) { return !IsRecent(time); });
        done.push_back(Clock::Now());
    }

private:
    bool IsRecent(double time) const { return time >= Clock::Now() - seconds; }

    size_t most;
    double seconds;
    std::map<Who, std::vector<double>> times;
};
