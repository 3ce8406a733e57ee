#pragma once

#include <string>

/// `01:30:05`: hours, minutes and seconds, as a stopwatch shows them. A day has no place of its own.
std::string ClockDigits(int seconds);
