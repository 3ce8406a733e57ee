#pragma once

#include <string>
#include <string_view>

/// Functions for characters and letter case in UTF-8 texts. The results do not depend on the device's
/// language.
namespace Utf8
{
/// Replaces invalid bytes by U+FFFD.
std::u32string ToCodePoints(std::string_view text);
std::string FromCodePoints(std::u32string_view characters);

/// Returns the value of a decimal digit of any script, or -1 for other characters.
int DigitValue(char32_t character);
inline bool IsDigit(char32_t character)
{
    return DigitValue(character) >= 0;
}

char32_t ToLower(char32_t character);
std::string Lowercase(std::string_view text);
/// Converts to lowercase by Turkish rules, where the lowercase letter of `I` is `ı`.
std::string LowercaseInTurkish(std::string_view text);

/// Removes line breaks and control characters, so that texts from other players cannot break the layout of a
/// list or the terminal.
std::string ToSingleLine(std::string_view text);

/// Returns false for white space, and for characters that are displayed as nothing.
bool IsVisible(char32_t character);
/// Returns true if the text can be mistaken for another one, because a word mixes Latin, Cyrillic and Greek
/// letters, or because a letter has more than three accents.
bool IsMisleading(std::string_view text);
/// Compares names of players or clans, ignoring letter case and different Unicode encodings of the same
/// letters.
bool IsSameName(std::string_view left, std::string_view right);
/// Returns a key that is equal for all names that `IsSameName` treats as the same. Use it for lookups.
std::string NameKey(std::string_view name);
/// Returns a key that is equal for names that look the same, such as `Halvard` and `HaIvard`, whose third
/// letter is a capital `I`.
std::string AppearanceKey(std::string_view name);
/// Converts a text for searching, so that letter case, accents and surrounding white space are ignored: `É`
/// becomes `e`, `ł` becomes `l`, and `ı` becomes `i`. Use this for both the search term and the searched
/// text.
std::string ToSearchText(std::string_view text);

/// Compares identifiers, such as the names of JSON fields. Ignores letter case only for the letters A to Z.
bool EqualsIgnoringCase(std::string_view left, std::string_view right);
} // namespace Utf8
