#pragma once

#include <concepts>
#include <optional>
#include <string>
#include <string_view>

#include "base/Decimal.h"

/// Formats and parses numbers with the separators of the player's device. The engine sets the separators at
/// startup.
namespace NumberFormat
{
struct Separators {
    std::string Decimal = ".";
    std::string Group = ",";
};

/// Call this only on the main thread.
void SetSeparators(Separators separators);

/// Formats the number with thousands separators: `1,234,568`, or `1,234,567.9` with one decimal place.
std::string Grouped(const Decimal &value, int places = 0);
std::string Grouped(double value, int places = 0);
std::string Grouped(std::integral auto value)
{
    return Grouped(Decimal(value));
}

/// Formats the number with all decimal places and without thousands separators, such as `1234567.89`.
std::string Plain(const Decimal &value);
std::string Plain(float value);
std::string Plain(double value);

/// Parses a number that the player typed. Rejects thousands separators in the wrong position, because the
/// player probably meant a decimal separator: `0,1` is never read as 1. For numbers in data, use
/// `Decimal::FromText`.
std::optional<Decimal> Read(std::string_view text);
/// Parses a whole number that the player typed.
std::optional<int> ReadInt(std::string_view text);
/// Returns true if the text is not a number yet but can become one with more digits, such as `1,0` while the
/// player types `1,000`.
bool IsUnfinished(std::string_view text);
/// Parses only the digits of the text and ignores all other characters. Meant for input fields that insert
/// thousands separators during typing.
std::optional<int> ReadDigits(std::string_view text);

/// Formats a number for data, not for display: always with a decimal point, without thousands separators or
/// exponent.
std::string Invariant(double value);
std::string Invariant(float value);
} // namespace NumberFormat
