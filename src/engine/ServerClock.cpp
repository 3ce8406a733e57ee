#include "engine/ServerClock.h"

#include <optional>

#include "engine/SecondsSinceBoot.h"

namespace
{
/// Smaller differences between the server's clock and this computer's clock are ignored, because they may be
/// caused by network latency.
constexpr TimeSpan MinDifference = std::chrono::seconds(2);
/// The maximum delay of a message. After a longer delay, the connection would have been closed. If a message
/// seems to be later than this, the server's clock has been changed.
constexpr TimeSpan MaxDelay = std::chrono::minutes(1);
/// If the server's clock and this computer's clock differ by more than this, the server's timestamp is
/// invalid and is ignored.
constexpr TimeSpan MaxDifference = std::chrono::years(100);

/// The server's time when this computer was started. Based on the boot time, because the player can change
/// the system clock.
std::optional<DateTime> serverTimeAtBoot;
TimeSpan currentMessageDelay{};
/// When messages began to arrive late, as time since boot. Empty while they arrive in time.
std::optional<TimeSpan> lateSince;

TimeSpan TimeSinceBoot()
{
    return std::chrono::round<TimeSpan>(std::chrono::duration<double>(SecondsSinceBoot()));
}
} // namespace

void ServerClock::Synchronize(DateTime sent)
{
    currentMessageDelay = {};
    if (std::chrono::abs(sent - DateTime::SystemNow()) > MaxDifference)
        return;
    const auto now = TimeSinceBoot();
    const auto estimatedServerTimeAtBoot = sent - now;
    if (!serverTimeAtBoot || *serverTimeAtBoot - estimatedServerTimeAtBoot < MinDifference)
        lateSince.reset();
    else if (!lateSince)
        lateSince = now;
    // A delayed message gives too early a time, so the latest time is the most accurate. An earlier one is
    // used only if the server's clock has been changed, because no delay is that long.
    if (!serverTimeAtBoot || estimatedServerTimeAtBoot > *serverTimeAtBoot ||
        *serverTimeAtBoot - estimatedServerTimeAtBoot > MaxDelay ||
        (lateSince && now - *lateSince > MaxDelay))
        serverTimeAtBoot = estimatedServerTimeAtBoot;
    currentMessageDelay = *serverTimeAtBoot - estimatedServerTimeAtBoot;
}

TimeSpan ServerClock::Offset()
{
    if (!serverTimeAtBoot)
        return {};
    const auto offset = *serverTimeAtBoot + TimeSinceBoot() - DateTime::SystemNow();
    return std::chrono::abs(offset) < MinDifference ? TimeSpan() : offset;
}

TimeSpan ServerClock::Delay()
{
    return currentMessageDelay < MinDifference ? TimeSpan() : currentMessageDelay;
}
