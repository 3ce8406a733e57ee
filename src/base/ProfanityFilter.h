#pragma once

#include <string>
#include <string_view>

/// Finds bad words in names and messages: whole words, in any letter case. The words are in
/// ProfanityWords.txt, without those that are harmless in another of the game's languages.
namespace ProfanityFilter
{
bool ContainsProfanity(std::string_view text);
/// The text with a star for each letter of a bad word.
std::string Mask(std::string_view text);
} // namespace ProfanityFilter
