#pragma once

#include <string>

#include "base/DateTime.h"

/// Formats times for the player.
namespace TimeText
{
/// Hours, minutes and seconds: `01:05:09`. Whole days are omitted: 25 hours give `01:00:00`.
std::string HoursMinutesSeconds(double seconds);
/// Minutes, seconds and milliseconds: `02:03.004`. Whole hours are omitted: 62 minutes give `02:00.000`.
std::string FormatTime(int milliseconds);
/// The date and time in the format of the player's device, but always with a four-digit year.
std::string DayAndTime(DateTime local);
/// The date as `24/12/2026`, in every language.
std::string Day(DateTime time);
/// The number of hours since `time`. Halves are rounded up: 150 minutes give `3`.
std::string HoursSince(DateTime time);
} // namespace TimeText
