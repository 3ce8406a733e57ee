#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// The languages that a clan can choose as its primary language. Not the languages of the game's own
/// texts.
namespace LanguageManager
{
struct ClanLanguage {
    std::string_view Name;
    const char *Code; ///< ICU locale code; empty if ICU does not know the language
};
extern const std::vector<ClanLanguage> OnlineLanguages;

/// True if the text is the English name of a clan language, in any letter case.
bool IsValidLanguage(std::string_view language);
/// Returns the name with only the first letter in upper case, as in `Scottish gaelic`.
std::string Normalize(std::string_view language);

/// Returns the language's name in the player's language.
std::string Translate(std::string_view language);
/// Finds the language that a player typed, in English or in the player's language, with or without accents.
/// Returns its English name, or `std::nullopt` if there is no such language.
std::optional<std::string> Read(std::string_view typed);
} // namespace LanguageManager
