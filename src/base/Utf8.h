#pragma once

#include <string>
#include <string_view>

/// Texts are UTF-8. Whatever looks at single characters unpacks them first.
namespace Utf8
{
/// Broken bytes become U+FFFD.
std::u32string Unpack(std::string_view text);
std::string Pack(std::u32string_view characters);

/// A decimal digit of any script.
bool IsDigit(char32_t character);
/// For the letters of Western European languages and Russian; all others stay as they are.
char32_t ToLower(char32_t character);
std::string Lowercase(std::string_view text);
} // namespace Utf8
