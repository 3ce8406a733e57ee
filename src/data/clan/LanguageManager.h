#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// The languages that a clan can name as its own. They have nothing to do with those of the game's texts.
namespace LanguageManager
{
struct OnlineLanguage {
    std::string_view Name;
    const char *Code; ///< in the system's locale data; empty for one that only the game's texts name
};
extern const std::vector<OnlineLanguage> OnlineLanguages;

/// In any letter case.
bool IsValidLanguage(std::string_view language);
/// How clans and searches write a valid one: only the first letter is large, `Scottish gaelic`.
std::string Normalize(std::string_view language);

/// In the player's language.
std::string Translate(std::string_view language);
/// What he typed in that language or in English, with or without its accents, as clans and searches write it.
/// Nothing for what is none.
std::optional<std::string> Read(std::string_view typed);
} // namespace LanguageManager
