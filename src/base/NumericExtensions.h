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

/// Increases the value by the percentage: 200 and 15 give 230. Rounds the result to one decimal place.
float MultiplyByPercentage(float value, float percentIncrease);
/// Increases the value by the percentage: 200 and 15 give 230. Rounds the result to a whole number.
int MultiplyByPercentage(int value, float percentIncrease);
/// Increases the value by the percentage, without rounding: 200 and 15 give 230.
double MultiplyByPercentage(double value, double percentIncrease);
Decimal MultiplyByPercentage(const Decimal &value, const Decimal &percentIncrease);
/// Reduces the value by the percentage: 200 and 15 give 170. Rounds the result to one decimal place, even if
/// the percentage is 0.
float MultiplyByNegativePercentage(float value, float percentReduction);
/// Reduces the value by the percentage: 200 and 15 give 170. Drops the decimal places.
int MultiplyByNegativePercentage(int value, float percentReduction);

float Normalize(float value, float maxValue);
bool RandomPercentageHit(int percentage, Random &random);

/// Keeps seven significant digits, the precision of a float.
Decimal FloatToDecimal(float number);
/// Converts the number to text and removes only the decimal point, so 12.5 becomes `125`. Currently unused.
std::string ToStringIntegerFormat(float value);

// These functions are currently unused.
float HoursToMilliseconds(float hours);
float MinutesToMilliseconds(float minutes);
std::string ToStringIntegerFormat(int value);
} // namespace NumericExtensions
