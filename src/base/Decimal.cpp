#include "base/Decimal.h"

#include <boost/multiprecision/cpp_int.hpp>

#include <charconv>
#include <limits>
#include <stdexcept>

namespace
{
using BigInteger = boost::multiprecision::int256_t;

constexpr int MaxPlaces = 28;
constexpr int MaxDigits = 36;
constexpr int MaxBigIntegerDigits = 76;

const BigInteger &PowerOfTen(int exponent)
{
    static const auto powers = [] {
        std::array<BigInteger, MaxBigIntegerDigits + 1> powers{1};
        for (size_t i = 1; i < powers.size(); ++i)
            powers[i] = powers[i - 1] * 10;
        return powers;
    }();
    return powers.at(size_t(exponent));
}

int CountDigits(const BigInteger &number)
{
    int digits = 0;
    while (digits < MaxBigIntegerDigits && abs(number) >= PowerOfTen(digits))
        ++digits;
    return digits;
}

/// Divides the number by 10^count. Halves are rounded to the even neighbour.
BigInteger DivideByPowerOfTen(const BigInteger &number, int count)
{
    const BigInteger &divisor = PowerOfTen(count);
    const BigInteger quotient = number / divisor;
    const BigInteger doubledRemainder = abs(number % divisor) * 2;
    const bool roundsAwayFromZero =
        doubledRemainder > divisor || (doubledRemainder == divisor && quotient % 2 != 0);
    return roundsAwayFromZero ? quotient + (number < 0 ? -1 : 1) : quotient;
}

template<class Number>
Decimal FromBinary(Number value, int significantDigits)
{
    char text[64];
    const auto end =
        std::to_chars(text, std::end(text), value, std::chars_format::scientific, significantDigits - 1);
    const auto decimal = Decimal::FromText({text, end.ptr});
    if (!decimal)
        throw std::overflow_error("No decimal number can hold this value");
    return *decimal;
}

/// Removes the leading digits from the text and appends them to `number`. Returns how many digits there were.
int ConsumeDigits(std::string_view &text, BigInteger &number)
{
    int count = 0;
    for (; !text.empty() && text.front() >= '0' && text.front() <= '9'; text.remove_prefix(1), ++count)
        number = number * 10 + (text.front() - '0');
    return count;
}

std::optional<int> ConsumeExponent(std::string_view &text)
{
    if (text.empty() || (text.front() != 'e' && text.front() != 'E'))
        return 0;
    text.remove_prefix(text.size() > 1 && text[1] == '+' ? 2 : 1);
    int exponent = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), exponent);
    text.remove_prefix(size_t(end - text.data()));
    return error == std::errc() ? std::optional(exponent) : std::nullopt;
}
} // namespace

template<class Number>
Decimal Decimal::LimitDigits(Number units, int places)
{
    const int excessDigits = std::max({places - MaxPlaces, CountDigits(units) - MaxDigits, 0});
    if (excessDigits > places)
        throw std::overflow_error("The number has too many digits");
    if (excessDigits > 0)
        units = excessDigits > MaxBigIntegerDigits ? Number(0) : DivideByPowerOfTen(units, excessDigits);
    auto result = static_cast<Units>(units);
    for (places -= excessDigits; places > 0 && result % 10 == 0; --places)
        result /= 10;
    return Decimal(result, places);
}

Decimal::Decimal(float value) : Decimal(FromBinary(value, 7))
{
}

Decimal::Decimal(double value) : Decimal(FromBinary(value, 15))
{
}

std::optional<Decimal> Decimal::FromText(std::string_view text)
{
    const bool negative = text.starts_with('-');
    if (negative || text.starts_with('+'))
        text.remove_prefix(1);
    if (text.size() > 70) // more digits could overflow `units`
        return {};
    BigInteger units = 0;
    int digits = ConsumeDigits(text, units);
    int places = 0;
    if (text.starts_with('.')) {
        text.remove_prefix(1);
        places = ConsumeDigits(text, units);
        digits += places;
    }
    const auto exponent = ConsumeExponent(text);
    if (digits == 0 || !exponent || !text.empty() || *exponent < -MaxBigIntegerDigits ||
        *exponent > MaxBigIntegerDigits)
        return {};
    places -= *exponent;
    if (places < 0) {
        if (CountDigits(units) - places > MaxDigits)
            return {};
        units *= PowerOfTen(-places);
        places = 0;
    }
    if (CountDigits(units) - places > MaxDigits)
        return {};
    return LimitDigits(negative ? BigInteger(-units) : units, places);
}

std::string Decimal::ToText() const
{
    std::string text;
    int written = 0;
    for (Units rest = units < 0 ? -units : units; rest != 0 || written <= places; rest /= 10) {
        if (written == places && places > 0)
            text += '.';
        text += char('0' + int(rest % 10));
        ++written;
    }
    if (units < 0)
        text += '-';
    return {text.rbegin(), text.rend()};
}

std::int64_t Decimal::ToInteger() const
{
    const auto whole = static_cast<Units>(BigInteger(units) / PowerOfTen(places));
    if (whole < std::numeric_limits<std::int64_t>::min() || whole > std::numeric_limits<std::int64_t>::max())
        throw std::overflow_error("The number does not fit into 64 bits");
    return std::int64_t(whole);
}

Decimal Decimal::Floor() const
{
    const BigInteger divisor = PowerOfTen(places);
    const BigInteger whole = BigInteger(units) / divisor;
    return LimitDigits(units < 0 && whole * divisor != units ? BigInteger(whole - 1) : whole, 0);
}

Decimal Decimal::Rounded(int newPlaces) const
{
    if (newPlaces >= places)
        return *this;
    const BigInteger half = PowerOfTen(places - newPlaces) / 2;
    return LimitDigits(
        BigInteger((BigInteger(units) + (units < 0 ? -half : half)) / PowerOfTen(places - newPlaces)),
        newPlaces);
}

Decimal operator+(const Decimal &left, const Decimal &right)
{
    const int places = std::max(left.places, right.places);
    return Decimal::LimitDigits(BigInteger(BigInteger(left.units) * PowerOfTen(places - left.places) +
                                           BigInteger(right.units) * PowerOfTen(places - right.places)),
                                places);
}

Decimal operator*(const Decimal &left, const Decimal &right)
{
    return Decimal::LimitDigits(BigInteger(BigInteger(left.units) * right.units), left.places + right.places);
}

Decimal operator/(const Decimal &left, const Decimal &right)
{
    if (right.units == 0)
        throw std::domain_error("Division by zero");
    const int extraPlaces = MaxBigIntegerDigits - CountDigits(left.units);
    const BigInteger quotient = BigInteger(left.units) * PowerOfTen(extraPlaces) / right.units;
    return Decimal::LimitDigits(quotient, left.places + extraPlaces - right.places);
}

std::strong_ordering operator<=>(const Decimal &left, const Decimal &right)
{
    const BigInteger scaledLeft = BigInteger(left.units) * PowerOfTen(right.places);
    const BigInteger scaledRight = BigInteger(right.units) * PowerOfTen(left.places);
    return scaledLeft.compare(scaledRight) <=> 0;
}
