#include "engine/GameTime.h"

#include <cmath>

#include "engine/Clock.h"
#include "engine/ServerClock.h"

namespace
{
struct TestTime {
    DateTime date;
    double clock;
};
std::optional<TestTime> testTime;
} // namespace

DateTime GameTime::Now()
{
    if (!testTime)
        return DateTime::SystemNow() + ServerClock::Offset();
    const std::chrono::duration<double> passed(Clock::Now() - testTime->clock);
    return testTime->date + std::chrono::round<TimeSpan>(passed);
}

void GameTime::Set(DateTime now)
{
    testTime = {now.ToUtc(), Clock::Now()};
}

void GameTime::Reset()
{
    testTime.reset();
}

void GameTime::RunAsOf(DateTime then, const std::function<void()> &action)
{
    const struct RestoreTime {
        std::optional<TestTime> previous = testTime;
        ~RestoreTime() { testTime = previous; }
    } restoreTime;
    Set(then);
    action();
}
