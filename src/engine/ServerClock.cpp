#include "engine/ServerClock.h"

#include <optional>

#include "engine/SecondsSinceBoot.h"

namespace
{
/// The line takes a moment as well, so less than that says nothing of a clock.
constexpr TimeSpan LeastThatCounts = std::chrono::seconds(2);
/// By then the link would have ended. So it is no delay, but a clock that has been set.
constexpr TimeSpan LongestDelay = std::chrono::minutes(1);
/// No clock is that wrong: such a server does not tell the time.
constexpr TimeSpan MostThatCounts = std::chrono::years(100);

/// What the server's clock showed when this machine was started, which nobody can set any more.
std::optional<DateTime> boot;
TimeSpan delay{};
std::optional<TimeSpan> lateSince; ///< since boot, while no message comes in time

TimeSpan SinceBoot()
{
    return std::chrono::round<TimeSpan>(std::chrono::duration<double>(SecondsSinceBoot()));
}
} // namespace

void ServerClock::Synchronize(DateTime sent)
{
    delay = {};
    if (std::chrono::abs(sent - DateTime::SystemNow()) > MostThatCounts)
        return;
    const auto now = SinceBoot();
    const auto found = sent - now;
    if (!boot || *boot - found < LeastThatCounts)
        lateSince.reset();
    else if (!lateSince)
        lateSince = now;
    // A message that was late makes the server's clock seem behind, so the one that says the most is right.
    // But a game that was stopped reads all that are late at once.
    if (!boot || found > *boot || *boot - found > LongestDelay ||
        (lateSince && now - *lateSince > LongestDelay))
        boot = found;
    delay = *boot - found;
}

TimeSpan ServerClock::Offset()
{
    if (!boot)
        return {};
    const auto ahead = *boot + SinceBoot() - DateTime::SystemNow();
    return std::chrono::abs(ahead) < LeastThatCounts ? TimeSpan() : ahead;
}

TimeSpan ServerClock::Delay()
{
    return delay < LeastThatCounts ? TimeSpan() : delay;
}
