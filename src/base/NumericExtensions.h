#pragma once

#include <concepts>
#include <string>

#include "base/DecimalExtensions.h"

class Random;

/// The game's arithmetic. Client and server must agree on every result, so the width and the rounding of
/// each form are part of the rule: halves go to the even neighbour. Percentages are in percent: 15 is +15 %.
namespace NumericExtensions
{
std::string ToKMB(std::integral auto value)
{
    return DecimalExtensions::ToKMB(value);
}
std::string ToKMB(float value);

float SafeRoundToOneDecimal(float number);
/// Cuts the decimal places off. What lies outside the range becomes its nearest end, and no number is 0.
int ToInt(double number);
/// The nearest whole number, with the same care.
int RoundToInt(double number);

/// Rounded to one decimal place.
float MultiplyByPercentage(float value, float percentage);
/// Rounded to a whole number.
int MultiplyByPercentage(int value, float percentage);
double MultiplyByPercentage(double value, double percentage);
Decimal MultiplyByPercentage(const Decimal &value, const Decimal &percentage);
/// Rounded to one decimal place, even when the percentage is 0.
float MultiplyByNegativePercentage(float value, float percentage);
/// The same, with its decimal place cut off.
int MultiplyByNegativePercentage(int value, float percentage);

float Normalize(float value, float maxValue);
bool RandomPercentageHit(int percentage, Random &random);

/// Seven significant digits.
Decimal FloatToDecimal(float number);
/// All digits without their decimal sign, as amount fields want them: 12.5 becomes `125`.
std::string ToStringIntegerFormat(float value);

// Without a caller in the game.
float HoursToMilliseconds(float hours);
float MinutesToMilliseconds(float minutes);
std::string ToStringIntegerFormat(int value);
} // namespace NumericExtensions
