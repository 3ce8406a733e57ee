#pragma once

#include <string>

/// Formats a duration as `HH:MM:SS`, such as `01:30:05`. Days are counted as hours.
std::string ClockDigits(int seconds);
