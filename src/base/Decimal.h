#pragma once

#include <compare>
#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// A number with decimal places, exact where a double would be off by a hair: the game's gold.
///
/// Sums, differences and products are exact up to 28 decimal places and 36 digits in all. Whatever grows
/// beyond that many digits before the point throws std::overflow_error.
class Decimal
{
public:
    constexpr Decimal() = default;
    constexpr Decimal(std::integral auto value) : units(value) {}
    /// Keeps seven significant digits, which is what a float can vouch for.
    explicit Decimal(float value);
    /// Keeps fifteen significant digits.
    explicit Decimal(double value);

    /// Reads `-12.50` and `1.2E3`, with a point whatever the player's language.
    static std::optional<Decimal> FromText(std::string_view text);
    /// `-12.5`: no grouping, no exponent, no zeros at the end.
    std::string ToText() const;
    double ToDouble() const;
    /// Without its decimal places. Throws std::overflow_error when it does not fit.
    std::int64_t ToInteger() const;

    /// The nearest whole number below.
    Decimal Floor() const;
    /// Exact halves go away from zero, as in all numbers that the player reads.
    Decimal Rounded(int places) const;

    friend Decimal operator+(const Decimal &left, const Decimal &right);
    friend Decimal operator*(const Decimal &left, const Decimal &right);
    /// Throws std::domain_error for a division by zero.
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
    static Decimal Fit(Wide units, int places);

    // The value is units / 10^places, with as few places as possible.
    Units units = 0;
    int places = 0;
};
