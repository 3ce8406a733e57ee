#pragma once

#include <string>
#include <string_view>

namespace ChatboxInputValidator
{
/// Removes control characters and the special characters of markup. Keeps the letters of all languages.
std::string RemoveSpecialCharacters(std::string_view text);
} // namespace ChatboxInputValidator
