#include "engine/GameTime.h"

#include <cmath>

#include "engine/Clock.h"
#include "engine/ServerClock.h"

namespace
{
struct Moment {
    DateTime date;
    double clock;
};
std::optional<Moment> set;
} // namespace

DateTime GameTime::Now()
{
    if (!set)
        return DateTime::SystemNow() + ServerClock::Offset();
    const std::chrono::duration<double> passed(Clock::Now() - set->clock);
    return set->date + std::chrono::round<TimeSpan>(passed);
}

void GameTime::Set(DateTime now)
{
    set = {now.ToUtc(), Clock::Now()};
}

void GameTime::Reset()
{
    set.reset();
}

void GameTime::DoAt(DateTime then, const std::function<void()> &action)
{
    const struct Return {
        std::optional<Moment> Now = set;
        ~Return() { set = Now; }
    } afterwards;
    Set(then);
    action();
}
