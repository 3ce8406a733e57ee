#include "engine/ServerClock.h"

#include <algorithm>

#include "engine/Clock.h"

namespace
{
/// The line takes a moment as well, so less than that says nothing of a clock.
constexpr TimeSpan LeastThatCounts = std::chrono::seconds(2);
/// By then the link would have ended. So it is no delay, but a clock that has been set.
constexpr TimeSpan LongestDelay = std::chrono::minutes(1);
/// No clock is that wrong: such a server does not tell the time.
constexpr TimeSpan MostThatCounts = std::chrono::years(100);

TimeSpan ahead{};
TimeSpan delay{};

/// A message that was late makes the server's clock seem behind, so the one that says the most is right. Only
/// the last one or two minutes count, or a clock that is set back would never be noticed.
class Most
{
public:
    TimeSpan Of(TimeSpan next)
    {
        if (Clock::Now() >= end) {
            before = std::exchange(most, next);
            end = Clock::Now() + 60;
        }
        most = std::max(most, next);
        return std::max(most, before);
    }

private:
    TimeSpan most = TimeSpan::min();
    TimeSpan before = TimeSpan::min();
    double end = 0;
} heard;
} // namespace

void ServerClock::Hear(DateTime sent)
{
    const auto difference = sent - DateTime::SystemNow();
    delay = {};
    if (std::chrono::abs(difference) > MostThatCounts)
        return;
    const auto most = heard.Of(difference);
    if (std::chrono::abs(most - ahead) >= LeastThatCounts)
        ahead = most;
    delay = most - difference;
}

TimeSpan ServerClock::Ahead()
{
    return ahead;
}

TimeSpan ServerClock::Delay()
{
    return delay >= LeastThatCounts && delay <= LongestDelay ? delay : TimeSpan();
}
