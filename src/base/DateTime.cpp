#include "base/DateTime.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <ctime>
#include <stdexcept>

using namespace std::chrono;

namespace
{
constexpr std::int64_t TicksPerSecond = 10'000'000;
const sys_days FirstDay = sys_days(year(1) / January / 1);

std::int64_t TicksOf(int years, int months, int days, int hours, int minutes, int seconds)
{
    const year_month_day date{year(years), month(unsigned(months)), day(unsigned(days))};
    if (years < 1 || years > 9999 || !date.ok() || hours < 0 || hours > 23 || minutes < 0 || minutes > 59 ||
        seconds < 0 || seconds > 59)
        throw std::out_of_range("No such date or time");
    const std::int64_t wholeDays = (sys_days(date) - FirstDay).count();
    return (((wholeDays * 24 + hours) * 60 + minutes) * 60 + seconds) * TicksPerSecond;
}

/// Returns the local time zone's offset from UTC at the given Unix time.
seconds LocalOffset(std::time_t unixTime)
{
    std::tm local{};
    tzset(); // the time zone may have changed since the program started
    localtime_r(&unixTime, &local);
    return seconds(local.tm_gmtoff);
}

DateTime ApplyOffset(std::int64_t ticks, TimeSpan offset, DateTime::Kind kind)
{
    return DateTime(std::clamp<std::int64_t>(ticks + offset.count(), 0, DateTime::MaxTicks), kind);
}

/// Removes exactly `digits` digits from the start of the text and returns them as a number.
std::optional<int> ConsumeNumber(std::string_view &text, size_t digits)
{
    int number = 0;
    if (text.size() < digits || text.front() == '-')
        return {};
    const auto end = text.data() + digits;
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc() || stop != end)
        return {};
    text.remove_prefix(digits);
    return number;
}

bool ConsumeCharacter(std::string_view &text, char expected)
{
    if (text.empty() || text.front() != expected)
        return false;
    text.remove_prefix(1);
    return true;
}

std::optional<std::int64_t> ConsumeFraction(std::string_view &text)
{
    if (!ConsumeCharacter(text, '.'))
        return 0;
    std::int64_t ticks = 0;
    int digits = 0;
    for (; !text.empty() && text.front() >= '0' && text.front() <= '9'; text.remove_prefix(1), ++digits)
        if (digits < 7)
            ticks = ticks * 10 + (text.front() - '0');
    if (digits == 0)
        return {};
    for (; digits < 7; ++digits)
        ticks *= 10;
    return ticks;
}

/// Removes the UTC offset from the text and returns it. `Z` and an empty text mean 0.
std::optional<minutes> ConsumeOffset(std::string_view &text)
{
    if (text.empty() || ConsumeCharacter(text, 'Z'))
        return minutes(0);
    const bool isNegative = text.front() == '-';
    if (!ConsumeCharacter(text, '+') && !ConsumeCharacter(text, '-'))
        return {};
    const auto hour = ConsumeNumber(text, 2);
    ConsumeCharacter(text, ':');
    const auto minute = text.empty() ? 0 : ConsumeNumber(text, 2);
    if (!hour || !minute || *hour > 14 || *minute > 59)
        return {};
    const auto offset = hours(*hour) + minutes(*minute);
    return isNegative ? -offset : offset;
}

/// Formats a UTC offset, such as `+05:30`.
std::string FormatOffset(minutes offset)
{
    const auto distance = hh_mm_ss(abs(offset));
    char text[16];
    std::snprintf(text, sizeof text, "%c%02d:%02d", offset < minutes(0) ? '-' : '+',
                  int(distance.hours().count()), int(distance.minutes().count()));
    return text;
}
} // namespace

DateTime::DateTime(std::int64_t ticks, Kind kind) : ticks(ticks), kind(kind)
{
    if (ticks < 0 || ticks > MaxTicks)
        throw std::out_of_range("A date and time outside the years 1 to 9999");
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, Kind kind)
    : DateTime(TicksOf(year, month, day, hour, minute, second), kind)
{
}

DateTime operator+(DateTime time, TimeSpan span)
{
    std::int64_t ticks = 0;
    if (__builtin_add_overflow(time.ticks, span.count(), &ticks))
        ticks = -1;
    return DateTime(ticks, time.kind);
}

DateTime operator-(DateTime time, TimeSpan span)
{
    std::int64_t ticks = 0;
    if (__builtin_sub_overflow(time.ticks, span.count(), &ticks))
        ticks = -1;
    return DateTime(ticks, time.kind);
}

DateTime DateTime::SystemNow()
{
    const auto now = duration_cast<TimeSpan>(system_clock::now().time_since_epoch());
    return DateTime(UnixEpochTicks + now.count());
}

sys_days DateTime::Days() const
{
    return FirstDay + days(ticks / TicksPerDay);
}

std::int64_t DateTime::ToUnixSeconds() const
{
    return ticks / TicksPerSecond - UnixEpochTicks / TicksPerSecond;
}

DateTime DateTime::ToLocal() const
{
    if (kind == Kind::Local)
        return *this;
    return ApplyOffset(ticks, LocalOffset(ToUnixSeconds()), Kind::Local);
}

DateTime DateTime::ToUtc() const
{
    if (kind == Kind::Utc)
        return *this;
    // Looks up the UTC offset twice, because it depends on the UTC time, which is not known yet. Near a
    // change to or from daylight saving time, the first result can be wrong.
    const auto local = ToUnixSeconds();
    const auto guess = LocalOffset(local - LocalOffset(local).count());
    return ApplyOffset(ticks, -guess, Kind::Utc);
}

std::string DateTime::ToIso() const
{
    const auto time = hh_mm_ss(TimeOfDay());
    char text[40];
    std::snprintf(text, sizeof text, "%04d-%02d-%02dT%02d:%02d:%02d.%07d", Year(), Month(), Day(),
                  int(time.hours().count()), int(time.minutes().count()), int(time.seconds().count()),
                  int(time.subseconds().count()));
    std::string iso = text;
    iso.erase(iso.find_last_not_of('0') + 1);
    if (iso.back() == '.')
        iso.pop_back();
    return iso + (kind == Kind::Utc ? "Z" : FormatOffset(floor<minutes>(*this - ToUtc())));
}

std::optional<DateTime> DateTime::FromIso(std::string_view text)
{
    const auto year = ConsumeNumber(text, 4);
    const auto month = ConsumeCharacter(text, '-') ? ConsumeNumber(text, 2) : std::nullopt;
    const auto day = ConsumeCharacter(text, '-') ? ConsumeNumber(text, 2) : std::nullopt;
    if (!year || !month || !day)
        return {};
    std::optional<int> hour = 0, minute = 0, second = 0;
    std::optional<std::int64_t> fraction = 0;
    if (ConsumeCharacter(text, 'T') || ConsumeCharacter(text, ' ')) {
        hour = ConsumeNumber(text, 2);
        minute = ConsumeCharacter(text, ':') ? ConsumeNumber(text, 2) : std::nullopt;
        second = ConsumeCharacter(text, ':') ? ConsumeNumber(text, 2) : 0;
        fraction = ConsumeFraction(text);
    }
    const auto offset = ConsumeOffset(text);
    if (!hour || !minute || !second || !fraction || !offset || !text.empty())
        return {};
    try {
        return DateTime(*year, *month, *day, *hour, *minute, *second) + TimeSpan(*fraction) - *offset;
    } catch (const std::out_of_range &) {
        return {};
    }
}
