/*
 * Masks listed words by cutting a text into runs of characters of one script and looking each run
 * up, as a whole, in a set. Both public functions decode the text to code points and pass them to
 * MaskWords, which overwrites matches in place; ContainsProfanity then discards the masked copy.
 * The set is filled on the first lookup and shared by later ones.
 */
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
            badWords.insert(Utf8::ToCodePoints(word));
        return badWords;
    }();
    std::ranges::transform(word, word.begin(), Utf8::ToLower);
    return badWords.contains(word);
}

/// The writing systems of the profane words. All other characters separate words, so digits, punctuation or
/// emoji next to a profane word do not hide it.
enum class Script { None, Alphabet, Japanese, Korean };

Script ScriptOf(char32_t character)
{
    const auto lower = Utf8::ToLower(character);
    // The character is already in lower case, so `a` to `z` covers ASCII. 0xF7 is the division
    // sign, which lies among the accented Latin letters.
    if ((lower >= 'a' && lower <= 'z') || (lower >= 0xDF && lower < 0x250 && lower != 0xF7) ||
        (lower >= 0x400 && lower < 0x530))
        return Script::Alphabet;
    if ((lower > 0x3040 && lower < 0x3100) || (lower >= 0x4E00 && lower < 0xA000))
        return Script::Japanese;
    if ((lower > 0x3130 && lower < 0x318F) || (lower >= 0xAC00 && lower < 0xD7A4))
        return Script::Korean;
    return Script::None;
}

/// Replaces profane words by asterisks. Returns true if there were any.
bool MaskWords(std::u32string &text)
{
    bool found = false;
    for (auto start = text.begin(), end = start; start != text.end(); start = end) {
        const auto script = ScriptOf(*start);
        // The first character matches its own script, so each run has at least one character and
        // the loop advances. "ab1cd" is tested as "ab" and "cd", but a listed word inside a longer
        // run is not found.
        end = std::find_if(start, text.end(), [&](char32_t next) { return ScriptOf(next) != script; });
        if (script != Script::None && IsBad({start, end})) {
            // Overwriting keeps the length, so the iterators stay valid.
            std::fill(start, end, U'*');
            found = true;
        }
    }
    return found;
}
} // namespace

bool ProfanityFilter::ContainsProfanity(std::string_view text)
{
    auto characters = Utf8::ToCodePoints(text);
    return MaskWords(characters);
}

std::string ProfanityFilter::Mask(std::string_view text)
{
    auto characters = Utf8::ToCodePoints(text);
    return MaskWords(characters) ? Utf8::FromCodePoints(characters) : std::string(text);
}
