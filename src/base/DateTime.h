#pragma once

#include <chrono>
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// A duration in ticks of 100 ns, the unit that the game's servers use. Coarser std::chrono durations convert
/// implicitly: `TimeSpan span = std::chrono::hours(6)`.
using TimeSpan = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;

/// A date and time, stored as ticks of 100 ns since the start of year 1.
///
/// The servers use UTC, and all stored or compared times are in UTC. Call `ToLocal()` only to display a time.
class DateTime
{
public:
    enum class Kind : std::uint8_t { Utc, Local };

    static constexpr std::int64_t MaxTicks = 3155378975999999999;
    static constexpr std::int64_t UnixEpochTicks = 621355968000000000;

    /// Creates the start of year 1. Messages use this time for "never".
    constexpr DateTime() = default;
    /// Throws std::out_of_range for ticks outside the years 1 to 9999.
    explicit DateTime(std::int64_t ticks, Kind kind = Kind::Utc);
    /// Throws std::out_of_range for a date that does not exist.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
             Kind kind = Kind::Utc);

    /// Returns the system clock's time. Game code uses GameTime instead, which tests can set.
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

    /// Converts to the device's time zone. The result is clamped to the years 1 to 9999.
    DateTime ToLocal() const;
    DateTime ToUtc() const;

    /// Formats as ISO 8601, such as `2024-05-01T12:30:00.125Z`, with up to seven decimal places and no
    /// trailing zeros. A local time ends with its UTC offset: `2024-05-01T14:30:00.125+02:00`.
    std::string ToIso() const;
    /// Parses an ISO 8601 date and time and returns it in UTC. Without a UTC offset, the text is read as UTC.
    static std::optional<DateTime> FromIso(std::string_view text);

    /// Returns the Unix time in seconds, rounded down.
    std::int64_t ToUnixSeconds() const;

    /// The operators + and - throw std::out_of_range if the result is outside the years 1 to 9999.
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
