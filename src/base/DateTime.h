#pragma once

#include <chrono>
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// A span of time in ticks of 100 ns, the unit of the game's servers. Any std::chrono duration that is
/// no finer converts by itself: `TimeSpan span = std::chrono::hours(6)`.
using TimeSpan = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;

/// A date and time: ticks since the first moment of year 1.
///
/// The servers speak UTC, and so does everything that is stored or compared. Local times are made only
/// to be shown, with `ToLocal()`.
class DateTime
{
public:
    enum class Kind : std::uint8_t { Utc, Local };

    static constexpr std::int64_t MaxTicks = 3155378975999999999;
    static constexpr std::int64_t UnixEpochTicks = 621355968000000000;

    /// The first moment of year 1, which stands for "never" in messages.
    constexpr DateTime() = default;
    /// Throws std::out_of_range for ticks outside the years 1 to 9999.
    explicit DateTime(std::int64_t ticks, Kind kind = Kind::Utc);
    /// Throws std::out_of_range for a date that does not exist.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
             Kind kind = Kind::Utc);

    /// The clock of this machine. The game itself asks GameTime, which tests can set.
    static DateTime SystemNow();
    static constexpr int DaysInMonth(int year, int month)
    {
        using namespace std::chrono;
        return int(unsigned((std::chrono::year(year) / std::chrono::month(unsigned(month)) / last).day()));
    }

    constexpr std::int64_t Ticks() const { return ticks; }
    constexpr Kind GetKind() const { return kind; }
    int Year() const { return int(Calendar().year()); }
    int Month() const { return int(unsigned(Calendar().month())); }
    int Day() const { return int(unsigned(Calendar().day())); }
    TimeSpan TimeOfDay() const { return TimeSpan(ticks % TicksPerDay); }
    std::chrono::weekday Weekday() const { return std::chrono::weekday(Days()); }
    DateTime Date() const { return DateTime(ticks - ticks % TicksPerDay, kind); }

    /// At the ends of the calendar, where the zone's difference leads out of it, the end itself.
    DateTime ToLocal() const;
    DateTime ToUtc() const;

    /// `2024-05-01T12:30:00.125Z`: up to seven digits of a second, without trailing zeros. A local time ends
    /// in its distance from UTC: `2024-05-01T14:30:00.125+02:00`.
    std::string ToIso() const;
    /// Reads what ToIso writes, also with an offset, which is converted, or with no mark, which is UTC.
    static std::optional<DateTime> FromIso(std::string_view text);

    /// Seconds since 1970, rounded down.
    std::int64_t ToUnixSeconds() const;

    /// Both throw std::out_of_range where the years end.
    friend DateTime operator+(DateTime time, TimeSpan span);
    friend DateTime operator-(DateTime time, TimeSpan span);
    friend constexpr TimeSpan operator-(DateTime left, DateTime right)
    {
        return TimeSpan(left.ticks - right.ticks);
    }
    friend constexpr bool operator==(DateTime left, DateTime right) { return left.ticks == right.ticks; }
    friend constexpr auto operator<=>(DateTime left, DateTime right) { return left.ticks <=> right.ticks; }

private:
    static constexpr std::int64_t TicksPerDay = 864'000'000'000;

    std::chrono::sys_days Days() const;
    std::chrono::year_month_day Calendar() const { return Days(); }

    std::int64_t ticks = 0;
    Kind kind = Kind::Utc;
};
