#pragma once

#include <string>
#include <string_view>

#include "base/DateTime.h"

/// Times as the player reads them.
namespace TimeText
{
/// `01:05:09`. Whole days are left out: after 25 hours it reads `01:00:00`.
std::string Stopwatch(double seconds);
/// `02:03.004`: minutes, seconds and their thousandths. Whole hours are left out.
std::string FormatTime(int milliseconds);
/// The day and the time of day, as the player's device writes them, but with all digits of the year.
std::string DayAndTime(DateTime local);
/// `24/12/2026`, in every language.
std::string Day(DateTime time);
/// How many have passed since then. Halves go up: 150 minutes are `3`.
std::string HoursSince(DateTime time);
/// `27 h ago`, in the words of that key and with the hours as they are written there. Nobody reckons in
/// hundreds of hours: from two days on it reads `19 days ago`.
std::string Ago(double hours, std::string_view hoursKey, std::string_view written);
} // namespace TimeText
