#pragma once

#include <string>
#include <string_view>

/// Finds profanity in names and messages. Matches whole words in any letter case. The words are listed in
/// ProfanityWords.txt. Words that are harmless in another of the game's languages are not included.
namespace ProfanityFilter
{
bool ContainsProfanity(std::string_view text);
/// Replaces each letter of a profane word by an asterisk.
std::string Mask(std::string_view text);
} // namespace ProfanityFilter
