#include "base/Utf8.h"

#include <algorithm>
#include <array>

namespace
{
constexpr char32_t Broken = 0xFFFD;

bool IsFollower(char byte)
{
    return (byte & 0xC0) == 0x80;
}

/// Takes one character from the front of the text.
char32_t Take(std::string_view &text)
{
    const auto first = static_cast<unsigned char>(text.front());
    text.remove_prefix(1);
    if (first < 0x80)
        return first;
    const int followers = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    if (first < 0xC2 || first > 0xF4)
        return Broken;
    char32_t character = first & (0x3F >> followers);
    for (int i = 0; i < followers; ++i) {
        if (text.empty() || !IsFollower(text.front()))
            return Broken;
        character = character << 6 | (text.front() & 0x3F);
        text.remove_prefix(1);
    }
    constexpr std::array<char32_t, 4> smallest{0, 0x80, 0x800, 0x10000};
    const bool isSurrogate = character >= 0xD800 && character <= 0xDFFF;
    return character < smallest[size_t(followers)] || character > 0x10FFFF || isSurrogate ? Broken
                                                                                          : character;
}
} // namespace

std::u32string Utf8::Unpack(std::string_view text)
{
    std::u32string characters;
    characters.reserve(text.size());
    while (!text.empty())
        characters += Take(text);
    return characters;
}

std::string Utf8::Pack(std::u32string_view characters)
{
    std::string text;
    text.reserve(characters.size());
    for (const char32_t character : characters) {
        const int followers = character < 0x80 ? 0 : character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
        constexpr std::array<unsigned, 4> marks{0, 0xC0, 0xE0, 0xF0};
        text += char(marks[size_t(followers)] | character >> (6 * followers));
        for (int i = followers - 1; i >= 0; --i)
            text += char(0x80 | (character >> (6 * i) & 0x3F));
    }
    return text;
}

bool Utf8::IsDigit(char32_t character)
{
    // Where the digits of each script begin; ten follow one another.
    static constexpr char32_t zeros[] = {0x0030, 0x0660, 0x06F0, 0x07C0, 0x0966, 0x09E6, 0x0A66, 0x0AE6,
                                         0x0B66, 0x0BE6, 0x0C66, 0x0CE6, 0x0D66, 0x0DE6, 0x0E50, 0x0ED0,
                                         0x0F20, 0x1040, 0x1090, 0x17E0, 0x1810, 0x1946, 0x19D0, 0x1A80,
                                         0x1A90, 0x1B50, 0x1BB0, 0x1C40, 0x1C50, 0xA620, 0xA8D0, 0xA900,
                                         0xA9D0, 0xA9F0, 0xAA50, 0xABF0, 0xFF10};
    const auto *next = std::upper_bound(std::begin(zeros), std::end(zeros), character);
    return next != std::begin(zeros) && character - next[-1] < 10;
}

char32_t Utf8::ToLower(char32_t character)
{
    const auto isIn = [character](char32_t first, char32_t last) {
        return character >= first && character <= last;
    };
    if (isIn('A', 'Z') || (isIn(0xC0, 0xDE) && character != 0xD7) || isIn(0x410, 0x42F))
        return character + 0x20;
    return character;
}

std::string Utf8::Lowercase(std::string_view text)
{
    auto characters = Unpack(text);
    std::ranges::transform(characters, characters.begin(), ToLower);
    return Pack(characters);
}
