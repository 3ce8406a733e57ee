#include "base/ProfanityFilter.h"

#include <algorithm>
#include <sstream>
#include <unordered_set>

#include "base/Utf8.h"

namespace
{
constexpr const char *Words =
#include "base/ProfanityWords.txt"
    ;

bool IsBad(std::u32string word)
{
    static const auto badWords = [] {
        std::unordered_set<std::u32string> badWords;
        std::istringstream words(Words);
        for (std::string word; words >> word;)
            badWords.insert(Utf8::Unpack(word));
        return badWords;
    }();
    std::ranges::transform(word, word.begin(), Utf8::ToLower);
    return badWords.contains(word);
}

/// Digits and signs part words, so that nobody hides one behind them.
bool IsLetter(char32_t character)
{
    const bool isSign =
        (character >= 0x2000 && character < 0x2C00) || (character >= 0x3000 && character < 0x3040);
    return (character >= 'A' && character <= 'Z') || (character >= 'a' && character <= 'z') ||
           (character >= 0xC0 && character != 0xD7 && character != 0xF7 && !isSign &&
            !Utf8::IsDigit(character));
}

/// Puts stars over the bad words and answers whether there were any.
bool Cover(std::u32string &text)
{
    bool found = false;
    for (auto start = text.begin(); (start = std::find_if(start, text.end(), IsLetter)) != text.end();) {
        const auto end = std::find_if_not(start, text.end(), IsLetter);
        if (IsBad({start, end})) {
            std::fill(start, end, U'*');
            found = true;
        }
        start = end;
    }
    return found;
}
} // namespace

bool ProfanityFilter::ContainsProfanity(std::string_view text)
{
    auto characters = Utf8::Unpack(text);
    return Cover(characters);
}

std::string ProfanityFilter::Mask(std::string_view text)
{
    auto characters = Utf8::Unpack(text);
    return Cover(characters) ? Utf8::Pack(characters) : std::string(text);
}
