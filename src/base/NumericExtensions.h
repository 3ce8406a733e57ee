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

/// Increases the value by the percentage and rounds the result to one decimal place.
float MultiplyByPercentage(float value, float percentage);
/// Increases the value by the percentage and rounds the result to a whole number.
int MultiplyByPercentage(int value, float percentage);
double MultiplyByPercentage(double value, double percentage);
Decimal MultiplyByPercentage(const Decimal &value, const Decimal &percentage);
/// Decreases the value by the percentage and rounds the result to one decimal place, even if the percentage
/// is 0.
float MultiplyByNegativePercentage(float value, float percentage);
/// Decreases the value by the percentage and drops the decimal places.
int MultiplyByNegativePercentage(int value, float percentage);

float Normalize(float value, float maxValue);
bool RandomPercentageHit(int percentage, Random &random);

/// Keeps seven significant digits, the precision of a float.
Decimal FloatToDecimal(float number);
/// Returns all digits without the decimal point, in the format of input fields for amounts: 12.5 becomes
/// `125`.
std::string ToStringIntegerFormat(float value);

// Not used by the game.
float HoursToMilliseconds(float hours);
float MinutesToMilliseconds(float minutes);
std::string ToStringIntegerFormat(int value);
} // namespace NumericExtensions
