#include "base/ClockDigits.h"

#include <cstdio>

std::string ClockDigits(int seconds)
{
    char text[24];
    std::snprintf(text, sizeof text, "%02d:%02d:%02d", seconds / 3600, seconds / 60 % 60, seconds % 60);
    return text;
}
