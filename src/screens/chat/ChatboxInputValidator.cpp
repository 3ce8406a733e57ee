#include "screens/chat/ChatboxInputValidator.h"

#include <algorithm>

#include "base/Utf8.h"

namespace
{
bool IsRemoved(char32_t character)
{
    const bool isControl = character < U' ' || (character >= 0x7f && character < 0xa0);
    return isControl || std::u32string_view(U"<>[]{}\\|^`").find(character) != std::u32string_view::npos;
}
} // namespace

std::string ChatboxInputValidator::RemoveSpecialCharacters(std::string_view text)
{
    auto characters = Utf8::ToCodePoints(text);
    for (const auto lineBreak : {U'\n', U'\u2028', U'\u2029'}) // Line breaks in pasted text.
        std::ranges::replace(characters, lineBreak, U' ');
    std::erase_if(characters, IsRemoved);
    return Utf8::FromCodePoints(characters);
}
