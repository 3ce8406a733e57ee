#pragma once

#include <string>
#include <string_view>

/// Texts are UTF-8. Whoever looks at single characters or at their letter case does it here, where the
/// language of the device makes no difference.
namespace Utf8
{
/// Broken bytes become U+FFFD.
std::u32string ToCodePoints(std::string_view text);
std::string FromCodePoints(std::u32string_view characters);

/// What a decimal digit of any script stands for; -1 for everything else.
int DigitValue(char32_t character);
inline bool IsDigit(char32_t character)
{
    return DigitValue(character) >= 0;
}

char32_t ToLower(char32_t character);
std::string Lowercase(std::string_view text);
/// There the small letter of `I` has no dot.
std::string LowercaseInTurkish(std::string_view text);

/// The text without signs that break a line or steer a terminal. What others write in a list could push the
/// rest of it out of sight.
std::string ToSingleLine(std::string_view text);

/// False for blanks, and for letters that show nothing.
bool IsVisible(char32_t character);
/// Such as a Latin word with a Cyrillic а, or with more accents on a letter than any language writes.
bool IsMisleading(std::string_view text);
/// Names of players and clans, in any letter case and however their letters are put together.
bool IsSameName(std::string_view left, std::string_view right);
/// The same text for all that are the same name, to find one among many.
std::string NameKey(std::string_view name);
/// What a name looks like: the same for Halvard and HaIvard, whose third letter is a capital I.
std::string Appearance(std::string_view name);
/// What a player searches, and what he looks for in it: in any letter case, without the blanks around that
/// phones add, and without accents, since not every keyboard has them: é becomes e, ł an l, and ı an i.
std::string ForSearch(std::string_view text);

/// For names that programs have given, such as the members of a record. Only the letters A to Z have another
/// case here.
bool EqualsIgnoringCase(std::string_view left, std::string_view right);
} // namespace Utf8
