#pragma once

#include <concepts>
#include <string>

#include "base/DecimalExtensions.h"

class Random;

/// The game's arithmetic. Client and server must get identical results, so the number type and the rounding
/// of each function matter. Halves are rounded to the even neighbour. Percentages are relative changes: 15
/// means +15 %.
namespace NumericExtensions
{
std::string ToKMB(std::integral auto value)
{
    return DecimalExtensions::ToKMB(value);
}
std::string ToKMB(float value);

float SafeRoundToOneDecimal(float number);
/// Drops the decimal places. Clamps the result to the range of int; NaN becomes 0.
int ToInt(double number);
/// Rounds to the nearest whole number. Clamps the result to the range of int; NaN becomes 0.
int RoundToInt(double number);

// Increase a value by a percentage: 200 and 15 give 230. Floats are rounded to one decimal place.
float MultiplyByPercentage(float value, float percentIncrease);
int MultiplyByPercentage(int value, float percentIncrease);
double MultiplyByPercentage(double value, double percentIncrease);
Decimal MultiplyByPercentage(const Decimal &value, const Decimal &percentIncrease);
// Reduce a value by a percentage: 200 and 15 give 170. Floats are rounded to one decimal, integers down.
float MultiplyByNegativePercentage(float value, float percentReduction);
int MultiplyByNegativePercentage(int value, float percentReduction);

float Normalize(float value, float maxValue);
bool RandomPercentageHit(int percentage, Random &random);

/// Keeps seven significant digits, the precision of a float.
Decimal FloatToDecimal(float number);
/// Removes the decimal point, so 12.5 becomes `125`. Currently unused.
std::string ToStringIntegerFormat(float value);

// These functions are currently unused.
float HoursToMilliseconds(float hours);
float MinutesToMilliseconds(float minutes);
std::string ToStringIntegerFormat(int value);
} // namespace NumericExtensions
