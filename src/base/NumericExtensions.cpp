/*
 * Provides arithmetic helpers for rounding, percentages, time units and number texts. The
 * percentage functions for `float` and `int` round or truncate their results, while those for
 * `double` and `Decimal` do not. Conversions from floating point to `int` go through `ToInt`,
 * which clamps values that do not fit.
 */
#include "base/NumericExtensions.h"

#include <cmath>
#include <limits>

#include "base/Log.h"
#include "base/NumberFormat.h"
#include "base/Random.h"

std::string NumericExtensions::ToKMB(float value)
{
    return DecimalExtensions::ToKMB(FloatToDecimal(value));
}

// Ties go to the even digit in the default rounding mode: 0.25 becomes 2.5, then 2, and finally
// 0.2.
float NumericExtensions::SafeRoundToOneDecimal(float number)
{
    return float(std::nearbyint(double(number) * 10) / 10);
}

int NumericExtensions::ToInt(double number)
{
    constexpr auto lowest = std::numeric_limits<int>::min();
    constexpr auto highest = std::numeric_limits<int>::max();
    // NaN fails both comparisons below and would reach the cast, which is undefined for it.
    if (std::isnan(number))
        return 0;
    // Truncates towards zero, so -2.7 gives -2, while 3e9 gives the highest `int`.
    return number <= lowest ? lowest : number >= highest ? highest : int(number);
}

int NumericExtensions::RoundToInt(double number)
{
    return ToInt(std::nearbyint(number));
}

float NumericExtensions::MultiplyByPercentage(float value, float percentIncrease)
{
    // An increase of zero returns the value unrounded: 1.25 stays 1.25, but with 10 percent it
    // becomes 1.375 and then 1.4.
    return percentIncrease == 0 ? value : SafeRoundToOneDecimal((percentIncrease / 100 + 1) * value);
}

int NumericExtensions::MultiplyByPercentage(int value, float percentIncrease)
{
    // The shortcut also preserves large values, since a `float` cannot hold every `int` above
    // 16777216.
    return percentIncrease == 0 ? value : RoundToInt((percentIncrease / 100 + 1) * float(value));
}

double NumericExtensions::MultiplyByPercentage(double value, double percentIncrease)
{
    return percentIncrease == 0 ? value : (percentIncrease / 100 + 1) * value;
}

Decimal NumericExtensions::MultiplyByPercentage(const Decimal &value, const Decimal &percentIncrease)
{
    return value * (1 + percentIncrease / 100);
}

float NumericExtensions::MultiplyByNegativePercentage(float value, float percentReduction)
{
    // Rounds even for a reduction of zero, so 1.25 becomes 1.2.
    return SafeRoundToOneDecimal((1 - percentReduction / 100) * value);
}

int NumericExtensions::MultiplyByNegativePercentage(int value, float percentReduction)
{
    // Rounds to one decimal and then truncates: 10 reduced by 25 percent is 7.5 and gives 7.
    return ToInt(MultiplyByNegativePercentage(float(value), percentReduction));
}

float NumericExtensions::HoursToMilliseconds(float hours)
{
    return hours * 60 * 60 * 1000;
}

float NumericExtensions::MinutesToMilliseconds(float minutes)
{
    return minutes * 60 * 1000;
}

float NumericExtensions::Normalize(float value, float maxValue)
{
    // Does not clamp, so a value above `maxValue` gives more than 1.
    return value / maxValue;
}

bool NumericExtensions::RandomPercentageHit(int percentage, Random &random)
{
    return random.Next(0, 100) < percentage;
}

Decimal NumericExtensions::FloatToDecimal(float number)
{
    return Decimal(number);
}

std::string NumericExtensions::ToStringIntegerFormat(int value)
{
    return std::to_string(value);
}

std::string NumericExtensions::ToStringIntegerFormat(float value)
{
    // The highest `int` has no exact `float`; the limit is the power of two just above it.
    if (value > 2147483648.0f) {
        Log::Warning("Value is too big to be converted to integer format");
        return {};
    }
    auto text = NumberFormat::Invariant(value);
    std::erase(text, '.');
    return text;
}
