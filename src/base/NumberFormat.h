#pragma once

#include <concepts>
#include <optional>
#include <string>
#include <string_view>

#include "base/Decimal.h"

/// Numbers as the player's device writes them. The engine sets the signs once, at the start.
namespace NumberFormat
{
struct Signs {
    std::string Decimal = ".";
    std::string Group = ",";
};

/// Main thread only.
void SetSigns(Signs signs);

/// `1,234,568` or, with one place, `1,234,567.9`.
std::string Grouped(const Decimal &value, int places = 0);
std::string Grouped(double value, int places = 0);
std::string Grouped(std::integral auto value)
{
    return Grouped(Decimal(value));
}

/// `1234567.89`: the digits it has, no grouping.
std::string Plain(const Decimal &value);
std::string Plain(float value);
std::string Plain(double value);

/// Reads what a player typed; `Decimal::FromText` is for data. A sign between groups counts only where the
/// game would write it, since elsewhere it is meant for decimal places: nobody who types `0.1` wants 1.
std::optional<Decimal> Read(std::string_view text);
/// The same for whole numbers.
std::optional<int> ReadInt(std::string_view text);
/// Whether more digits may make a number of it: `1,0` on the way to `1,000`.
bool IsUnfinished(std::string_view text);
/// For a field that groups the digits while they are typed: nothing else in it counts.
std::optional<int> ReadDigits(std::string_view text);

/// For everything that is no text for the player: always a point, no grouping, no exponent.
std::string Invariant(double value);
std::string Invariant(float value);
} // namespace NumberFormat
