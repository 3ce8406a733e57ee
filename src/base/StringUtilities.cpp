/*
 * Checks and converts short texts, above all amounts with a suffix such as "5m". ValidateKMBString
 * cuts an unacceptable last character off a typed amount, and the two FromKMB functions multiply
 * the first run of digits by the factor of the first letter. Code points are used where single
 * characters are judged or removed, so that none is split; the number parsing looks at bytes,
 * since only ASCII matters there.
 */
#include "base/StringUtilities.h"

#include <algorithm>
#include <charconv>
#include <limits>
#include <stdexcept>

#include "base/Log.h"
#include "base/Utf8.h"

namespace
{
constexpr std::string_view Digits = "0123456789";

bool IsSuffix(char32_t character)
{
    return std::u32string_view(U"kKmMbB").find(character) != std::u32string_view::npos;
}

bool IsNameCharacter(char32_t character)
{
    return (character >= 'A' && character <= 'z') || (character >= 0xC0 && character <= 0x178) ||
           character == '-' || Utf8::IsDigit(character);
}

/// Returns the first number in the text, or 0 if it has no digits.
template<class Number>
Number FirstNumber(std::string_view text)
{
    // Without digits `find_first_of` returns npos, and the minimum then removes the whole text
    // instead of going past its end.
    text.remove_prefix(std::min(text.find_first_of(Digits), text.size()));
    // Only digits count, so "1.5k" yields 1.
    text = text.substr(0, text.find_first_not_of(Digits));
    Number number = 0;
    // `number` stays 0 if the text is empty or the value does not fit the type.
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

/// Returns the factor of the text's first letter: 1000 for `k`, a million for `m`, a billion for `b`,
/// otherwise 1.
int GetSuffixFactor(std::string_view text)
{
    const auto letter = std::find_if(text.begin(), text.end(),
                                     [](char c) { return (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z'); });
    // Setting bit 0x20 turns an ASCII capital into its small letter: `K` is 0x4B and becomes 0x6B,
    // `k`. Without a letter, 0 selects the default.
    switch (letter == text.end() ? 0 : *letter | 0x20) {
    case 'k':
        return 1000;
    case 'm':
        return 1'000'000;
    case 'b':
        return 1'000'000'000;
    default:
        return 1;
    }
}
} // namespace

std::string StringUtilities::GetUntilOrEmpty(std::string_view text, std::string_view stopAt)
{
    const bool isBlank = text.find_first_not_of(" \t\r\n") == std::string_view::npos;
    const auto end = text.find(stopAt);
    // The result is also empty if the text starts with `stopAt`, so callers cannot tell this from
    // a missing one.
    return isBlank || end == std::string_view::npos ? std::string() : std::string(text.substr(0, end));
}

std::string_view StringUtilities::Trim(std::string_view text)
{
    constexpr auto blanks = " \t\r\n";
    const auto start = text.find_first_not_of(blanks);
    // The result points into the caller's text and must not outlive it. A first non-blank exists
    // here, so the search for the last one succeeds.
    return start == text.npos ? "" : text.substr(start, text.find_last_not_of(blanks) + 1 - start);
}

bool StringUtilities::ToBool(std::string_view text)
{
    const auto word = Trim(text);
    const bool isTrue = Utf8::EqualsIgnoringCase(word, "true");
    if (!isTrue && !Utf8::EqualsIgnoringCase(word, "false"))
        throw std::invalid_argument("expected true or false, not \"" + std::string(text) + '"');
    return isTrue;
}

bool StringUtilities::IsAlphaNumeric(std::string_view text)
{
    return std::ranges::all_of(Utf8::ToCodePoints(text), IsNameCharacter);
}

// Removes at most one character, the last, so it suits input that is checked after each key press.
// "12x" becomes "12", a lone "k" becomes empty, and "1kk" becomes "1k".
std::string StringUtilities::ValidateKMBString(std::string text)
{
    auto typed = Utf8::ToCodePoints(text);
    if (typed.empty())
        return text;
    const char32_t last = typed.back();
    const bool endsInSuffix = IsSuffix(last);
    const auto suffixes = std::ranges::count_if(typed, IsSuffix);
    // The first condition that applies decides what is logged.
    const char *reason = typed.size() == 1 && endsInSuffix       ? "OUT1"
                         : !endsInSuffix && !Utf8::IsDigit(last) ? "OUT2"
                         : suffixes > 1                          ? "OUT3"
                                                                 : nullptr;
    if (reason)
        Log::Info(reason);
    // A digit after a suffix is also removed, but without a log entry: "1k2" becomes "1k".
    const bool followsSuffix = typed.size() > 1 && IsSuffix(typed[typed.size() - 2]);
    if (!reason && !followsSuffix)
        return text;
    typed.pop_back();
    return Utf8::FromCodePoints(typed);
}

float StringUtilities::FromKMBToFloat(std::string_view text)
{
    const auto number = FirstNumber<float>(text);
    const int factor = GetSuffixFactor(text);
    // A text without a suffix is not clamped, so "0" gives 0 but "0k" gives 1. The upper bound
    // turns an infinite product into the largest float.
    return factor == 1 ? number : std::clamp(number * float(factor), 1.0f, std::numeric_limits<float>::max());
}

double StringUtilities::FromKMBToDouble(std::string_view text)
{
    // Nothing is clamped here, so "0k" gives 0, unlike in FromKMBToFloat.
    return FirstNumber<double>(text) * GetSuffixFactor(text);
}
