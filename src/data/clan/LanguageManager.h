#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// The languages that a clan can name as its own. They have nothing to do with those of the game's texts.
namespace LanguageManager
{
extern const std::vector<std::string_view> OnlineLanguages;

/// In any letter case.
bool IsValidLanguage(std::string_view language);
/// How clans and searches write a valid one: only the first letter is large, `Scottish gaelic`.
std::string Normalize(std::string_view language);

/// In the player's language, as far as the game has a word for it.
std::string Translate(std::string_view language);
/// What he typed in that language or in English, as clans and searches write it. Nothing for what is none.
std::optional<std::string> Read(std::string_view typed);
} // namespace LanguageManager
