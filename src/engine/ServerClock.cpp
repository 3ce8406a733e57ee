#include "engine/ServerClock.h"

#include <optional>

#include "engine/SecondsSinceBoot.h"

namespace
{
/// Smaller differences are ignored, because they may be caused by network latency.
constexpr TimeSpan LeastThatCounts = std::chrono::seconds(2);
/// A message cannot be delayed longer than this, because the connection would have been closed. A larger
/// difference means that the server's clock has been changed.
constexpr TimeSpan LongestDelay = std::chrono::minutes(1);
/// Larger differences are ignored. Such a server does not send valid timestamps.
constexpr TimeSpan MostThatCounts = std::chrono::years(100);

/// The server's time when this computer was started. Based on the boot time, because the player can change
/// the system clock.
std::optional<DateTime> boot;
TimeSpan delay{};
/// Time since boot when messages began to arrive late; empty while they arrive in time.
std::optional<TimeSpan> lateSince;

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
    // A delayed message makes the server's clock appear to be behind, so the largest value is the most
    // accurate. A smaller value is accepted if the difference is too large for a delay, or if all messages
    // have been late for more than a minute.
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
