#pragma once

#include <compare>
#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// A decimal number without binary rounding errors, used for gold.
///
/// Sums, differences and products are exact up to 28 decimal places and 36 digits in total. Results with more
/// than 36 digits before the decimal point throw std::overflow_error.
class Decimal
{
public:
    constexpr Decimal() = default;
    constexpr Decimal(std::integral auto value) : units(value) {}
    /// Keeps seven significant digits, the precision of a float.
    explicit Decimal(float value);
    /// Keeps 15 significant digits, the precision of a double.
    explicit Decimal(double value);

    /// Parses numbers such as `-12.50` and `1.2E3`. The decimal separator is always a point, whatever the
    /// device's language.
    static std::optional<Decimal> FromText(std::string_view text);
    /// Formats the number like `-12.5`, without thousands separators, exponent or trailing zeros.
    std::string ToText() const;
    /// Drops the decimal places. Throws std::overflow_error if the result does not fit into 64 bits.
    std::int64_t ToInteger() const;

    /// Rounds down to a whole number.
    Decimal Floor() const;
    /// Rounds to the given number of decimal places. Halves are rounded away from zero, like all numbers
    /// shown to players.
    Decimal Rounded(int places) const;

    friend Decimal operator+(const Decimal &left, const Decimal &right);
    friend Decimal operator*(const Decimal &left, const Decimal &right);
    /// Throws std::domain_error if `right` is 0.
    friend Decimal operator/(const Decimal &left, const Decimal &right);
    friend Decimal operator-(const Decimal &left, const Decimal &right) { return left + -right; }
    Decimal operator-() const { return Decimal(-units, places); }
    Decimal &operator+=(const Decimal &other) { return *this = *this + other; }
    Decimal &operator-=(const Decimal &other) { return *this = *this - other; }

    friend constexpr bool operator==(const Decimal &, const Decimal &) = default;
    friend std::strong_ordering operator<=>(const Decimal &left, const Decimal &right);

private:
    using Units = __int128;

    constexpr Decimal(Units units, int places) : units(units), places(places) {}
    template<class Wide>
    static Decimal LimitDigits(Wide units, int places);

    // The value is units / 10^places. `places` is as small as possible.
    Units units = 0;
    int places = 0;
};
