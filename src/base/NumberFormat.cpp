#include "base/NumberFormat.h"

#include <algorithm>
#include <charconv>
#include <utility>

#include "base/StringUtilities.h"
#include "base/Utf8.h"

namespace
{
NumberFormat::Signs current;

std::string WithDeviceSigns(std::string text, bool grouped)
{
    const size_t start = text.starts_with('-') ? 1 : 0;
    const size_t point = std::min(text.find('.'), text.size());
    if (point < text.size())
        text.replace(point, 1, current.Decimal);
    if (grouped)
        for (size_t place = point; place > start + 3;)
            text.insert(place -= 3, current.Group);
    return text;
}

bool IsOneOf(std::u32string_view signs, char32_t sign)
{
    return signs.find(sign) != signs.npos;
}

bool PartsGroups(char32_t sign)
{
    return IsOneOf(U" \u00A0\u202F'’", sign) || IsOneOf(Utf8::ToCodePoints(current.Group), sign);
}

/// Returns true for a point, a comma and the device's decimal separator. Callers check first that the
/// character is not a thousands separator.
bool BeginsDecimalPlaces(char32_t sign)
{
    return IsOneOf(U".,", sign) || IsOneOf(Utf8::ToCodePoints(current.Decimal), sign);
}

bool BeginsWithGroup(std::u32string_view text)
{
    return std::ranges::find_if_not(text, Utf8::IsDigit) - text.begin() == 3;
}

/// Converts a number that the player typed to the format of `Decimal::FromText`, or returns `std::nullopt` if
/// it is not a number.
std::optional<std::string> ToData(std::string_view typed)
{
    const auto text = Utf8::ToCodePoints(StringUtilities::Trim(typed));
    std::string data;
    bool hasPoint = false;
    for (std::u32string_view rest = text; !rest.empty();) {
        const char32_t sign = rest.front();
        rest.remove_prefix(1);
        if (Utf8::IsDigit(sign))
            data += char('0' + Utf8::DigitValue(sign));
        else if (IsOneOf(U"+-", sign) && rest.size() + 1 == text.size())
            data += sign == '-' ? "-" : "";
        else if (PartsGroups(sign) && !hasPoint && data.find_first_not_of("-0") != data.npos &&
                 BeginsWithGroup(rest))
            continue;
        else if (!PartsGroups(sign) && BeginsDecimalPlaces(sign) && !std::exchange(hasPoint, true))
            data += '.';
        else
            return {};
    }
    return data;
}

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

void NumberFormat::SetSigns(Signs signs)
{
    current = std::move(signs);
}

std::string NumberFormat::Grouped(const Decimal &value, int places)
{
    auto text = value.Rounded(places).ToText();
    if (places > 0) {
        const auto point = text.find('.');
        const size_t written = point == std::string::npos ? 0 : text.size() - point - 1;
        if (written == 0)
            text += '.';
        text.append(size_t(places) - written, '0');
    }
    return WithDeviceSigns(text, true);
}

std::string NumberFormat::Grouped(double value, int places)
{
    const auto exact = Decimal::FromText(Shortest(value));
    return exact ? Grouped(*exact, places) : WithDeviceSigns(Shortest(value), false);
}

std::string NumberFormat::Plain(const Decimal &value)
{
    return WithDeviceSigns(value.ToText(), false);
}

std::string NumberFormat::Plain(float value)
{
    return WithDeviceSigns(Shortest(value), false);
}

std::string NumberFormat::Plain(double value)
{
    return WithDeviceSigns(Shortest(value), false);
}

std::optional<Decimal> NumberFormat::Read(std::string_view text)
{
    constexpr size_t mostDigits = 36; // Decimal supports no more digits
    const auto data = ToData(text);
    return data ? Decimal::FromText(data->substr(0, mostDigits)) : std::nullopt;
}

std::optional<int> NumberFormat::ReadInt(std::string_view text)
{
    const auto data = ToData(text);
    return data ? ToInt(*data) : std::nullopt;
}

bool NumberFormat::IsUnfinished(std::string_view text)
{
    const auto isRead = [text](const char *more) { return Read(std::string(text) + more).has_value(); };
    return text.find_first_of("0123456789") != text.npos && !isRead("") &&
           (isRead("0") || isRead("00") || isRead("000"));
}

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
