/*
 * Converts between plain number text, which has a point and no grouping, and text with the
 * device's separators. Formatting for display creates the plain text first and then puts in the
 * separators, while `Invariant` returns the plain text itself. Reading goes the other way:
 * `ToDecimalText` reduces typed text to sign, digits and point, which are then parsed as a
 * `Decimal` or an `int`. The separators are shared without a lock, so set them before other
 * threads format or read numbers.
 */
#include "base/NumberFormat.h"

#include <algorithm>
#include <charconv>
#include <utility>

#include "base/StringUtilities.h"
#include "base/Utf8.h"

namespace
{
NumberFormat::Separators deviceSeparators;

// Expects plain text. Groups are inserted from right to left, so the positions still to come stay
// valid even if a separator has several bytes. In `1234567.9` the point is at 7, and separators go
// in at 4 and 1. `start` keeps one from following the sign: `-123456` becomes `-123,456`.
std::string WithDeviceSeparators(std::string text, bool grouped)
{
    const size_t start = text.starts_with('-') ? 1 : 0;
    const size_t point = std::min(text.find('.'), text.size());
    if (point < text.size())
        text.replace(point, 1, deviceSeparators.Decimal);
    if (grouped)
        for (size_t place = point; place > start + 3;)
            text.insert(place -= 3, deviceSeparators.Group);
    return text;
}

bool IsOneOf(std::u32string_view characters, char32_t character)
{
    return characters.find(character) != characters.npos;
}

// Spaces and apostrophes count on all devices, but a point or comma only if the device groups with
// it.
bool IsGroupSeparator(char32_t character)
{
    return IsOneOf(U" \u00A0\u202F'’", character) ||
           IsOneOf(Utf8::ToCodePoints(deviceSeparators.Group), character);
}

/// Returns true for a point, a comma and the device's decimal separator. Check first whether the character is
/// a thousands separator.
bool IsDecimalSeparator(char32_t character)
{
    return IsOneOf(U".,", character) || IsOneOf(Utf8::ToCodePoints(deviceSeparators.Decimal), character);
}

// True for exactly three digits; a fourth makes it false.
bool StartsWithThreeDigits(std::u32string_view text)
{
    return std::ranges::find_if_not(text, Utf8::IsDigit) - text.begin() == 3;
}

/// Converts a number that the player typed to the format of `Decimal::FromText`, or returns `std::nullopt` if
/// it is not a number.
std::optional<std::string> ToDecimalText(std::string_view typed)
{
    const auto text = Utf8::ToCodePoints(StringUtilities::Trim(typed));
    std::string data;
    bool hasPoint = false;
    for (std::u32string_view rest = text; !rest.empty();) {
        const char32_t character = rest.front();
        rest.remove_prefix(1);
        // The order of the tests matters, because a point or comma may be either kind of
        // separator. One that groups is skipped only before the decimal separator, after a digit
        // other than zero and ahead of exactly three digits. If the comma groups, `1,234` gives
        // `1234`, but `0,123` and `1,23` are rejected. A sign is accepted only as the first
        // character, and a plus is dropped because `std::from_chars` does not take one.
        if (Utf8::IsDigit(character))
            data += char('0' + Utf8::DigitValue(character));
        else if (IsOneOf(U"+-", character) && rest.size() + 1 == text.size())
            data += character == '-' ? "-" : "";
        else if (IsGroupSeparator(character) && !hasPoint && data.find_first_not_of("-0") != data.npos &&
                 StartsWithThreeDigits(rest))
            continue;
        else if (!IsGroupSeparator(character) && IsDecimalSeparator(character) &&
                 !std::exchange(hasPoint, true))
            data += '.';
        else
            return {};
    }
    return data;
}

// Returns nothing for an empty text, a number beyond the range of `int` or a fraction: `1.5` stops
// at the point.
std::optional<int> ToInt(std::string_view data)
{
    int number = 0;
    const auto [end, error] = std::from_chars(data.data(), data.data() + data.size(), number);
    return error == std::errc() && end == data.data() + data.size() ? std::optional(number) : std::nullopt;
}

/// Writes as few digits as are needed to read back the same number.
template<class Number>
std::string Shortest(Number value)
{
    char text[400];
    return {text, std::to_chars(text, std::end(text), value, std::chars_format::fixed).ptr};
}
} // namespace

void NumberFormat::SetSeparators(Separators separators)
{
    deviceSeparators = std::move(separators);
}

std::string NumberFormat::Grouped(const Decimal &value, int places)
{
    auto text = value.Rounded(places).ToText();
    if (places > 0) {
        const auto point = text.find('.');
        const size_t written = point == std::string::npos ? 0 : text.size() - point - 1;
        if (written == 0)
            text += '.';
        // Relies on `Rounded` leaving at most `places` decimals, as the subtraction is unsigned.
        // With two places, 2.5 has one written digit and becomes `2.50`; 3 first gets a point and
        // becomes `3.00`.
        text.append(size_t(places) - written, '0');
    }
    return WithDeviceSeparators(text, true);
}

std::string NumberFormat::Grouped(double value, int places)
{
    const auto exact = Decimal::FromText(Shortest(value));
    // A value that `Decimal` cannot represent is shown without grouping and rounding.
    return exact ? Grouped(*exact, places) : WithDeviceSeparators(Shortest(value), false);
}

std::string NumberFormat::Plain(const Decimal &value)
{
    return WithDeviceSeparators(value.ToText(), false);
}

std::string NumberFormat::Plain(float value)
{
    return WithDeviceSeparators(Shortest(value), false);
}

std::string NumberFormat::Plain(double value)
{
    return WithDeviceSeparators(Shortest(value), false);
}

std::optional<Decimal> NumberFormat::Read(std::string_view text)
{
    constexpr size_t maxDigits = 36; // Decimal supports no more digits
    const auto data = ToDecimalText(text);
    return data ? Decimal::FromText(data->substr(0, maxDigits)) : std::nullopt;
}

std::optional<int> NumberFormat::ReadInt(std::string_view text)
{
    const auto data = ToDecimalText(text);
    return data ? ToInt(*data) : std::nullopt;
}

bool NumberFormat::IsUnfinished(std::string_view text)
{
    // Tries the text with up to three more zeros, enough to complete a group. If the comma groups,
    // `1,0` needs two and `1,` three. A lone `-` does not count, because a digit is required.
    const auto isRead = [text](const char *more) { return Read(std::string(text) + more).has_value(); };
    return text.find_first_of("0123456789") != text.npos && !isRead("") &&
           (isRead("0") || isRead("00") || isRead("000"));
}

// Drops signs and separators alike, so `-1.234,5` gives 12345. Without digits, or beyond the range
// of `int`, there is no result.
std::optional<int> NumberFormat::ReadDigits(std::string_view text)
{
    std::string digits;
    for (const char32_t character : Utf8::ToCodePoints(text))
        if (Utf8::IsDigit(character))
            digits += char('0' + Utf8::DigitValue(character));
    return ToInt(digits);
}

std::string NumberFormat::Invariant(double value)
{
    return Shortest(value);
}

std::string NumberFormat::Invariant(float value)
{
    return Shortest(value);
}
