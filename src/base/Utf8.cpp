#include "base/Utf8.h"

#include <unicode/bytestream.h>
#include <unicode/casemap.h>
#include <unicode/normalizer2.h>
#include <unicode/uchar.h>
#include <unicode/uscript.h>
#include <unicode/uspoof.h>
#include <unicode/utf8.h>

#include <algorithm>
#include <set>

#include "base/StringUtilities.h"

namespace
{
std::string FoldCase(std::string_view text)
{
    std::string folded;
    icu::StringByteSink<std::string> out(&folded);
    UErrorCode error = U_ZERO_ERROR;
    icu::CaseMap::utf8Fold(U_FOLD_CASE_DEFAULT, text, out, nullptr, error);
    return folded;
}

std::string Normalized(std::string_view text, const icu::Normalizer2 *form)
{
    std::string normalized;
    icu::StringByteSink<std::string> out(&normalized);
    UErrorCode error = U_ZERO_ERROR;
    form->normalizeUTF8(0, text, out, nullptr, error);
    return normalized;
}

/// Returns a key that is equal for all texts that look the same. Does not ignore letter case.
std::string ReplaceLookAlikes(std::string_view text)
{
    UErrorCode error = U_ZERO_ERROR;
    static const auto *lookalikes = uspoof_open(&error);
    icu::UnicodeString skeleton;
    uspoof_getSkeletonUnicodeString(lookalikes, 0, icu::UnicodeString::fromUTF8(text), skeleton, &error);
    std::string result;
    return skeleton.toUTF8String(result);
}
} // namespace

std::u32string Utf8::ToCodePoints(std::string_view text)
{
    std::u32string characters;
    characters.reserve(text.size());
    for (size_t offset = 0; offset < text.size();) {
        UChar32 character = 0;
        U8_NEXT_OR_FFFD(text.data(), offset, text.size(), character);
        characters += char32_t(character);
    }
    return characters;
}

std::string Utf8::FromCodePoints(std::u32string_view characters)
{
    std::string text;
    text.reserve(characters.size());
    for (const char32_t character : characters) {
        char bytes[U8_MAX_LENGTH];
        size_t length = 0;
        U8_APPEND_UNSAFE(bytes, length, character);
        text.append(bytes, length);
    }
    return text;
}

int Utf8::DigitValue(char32_t character)
{
    return u_charDigitValue(UChar32(character));
}

char32_t Utf8::ToLower(char32_t character)
{
    return char32_t(u_tolower(UChar32(character)));
}

std::string Utf8::Lowercase(std::string_view text)
{
    auto characters = ToCodePoints(text);
    std::ranges::transform(characters, characters.begin(), ToLower);
    return FromCodePoints(characters);
}

std::string Utf8::LowercaseInTurkish(std::string_view text)
{
    auto characters = ToCodePoints(text);
    std::ranges::replace(characters, U'I', U'ı');
    return Lowercase(FromCodePoints(characters));
}

std::string Utf8::ToSingleLine(std::string_view text)
{
    auto characters = ToCodePoints(text);
    std::erase_if(characters, [](char32_t character) {
        return character < U' ' || (character >= U'\x7f' && character < U'\xa0') || character == U'\u2028' ||
               character == U'\u2029';
    });
    return FromCodePoints(characters);
}

bool Utf8::IsVisible(char32_t character)
{
    // Characters that fonts display as nothing: an empty Braille cell, an object replacement character, a
    // note without a head, and blank hieroglyphs.
    constexpr std::u32string_view empty = U"\u2800\uFFFC\U0001D159\U00013441\U00013442";
    return u_isgraph(UChar32(character)) && empty.find(character) == empty.npos &&
           u_charType(UChar32(character)) != U_PRIVATE_USE_CHAR &&
           !u_hasBinaryProperty(UChar32(character), UCHAR_DEFAULT_IGNORABLE_CODE_POINT);
}

bool Utf8::IsMisleading(std::string_view text)
{
    constexpr int maxAccents = 3;
    int accents = 0;
    std::set<UScriptCode> alphabets; // alphabets with similar letters that the current word uses
    UErrorCode error = U_ZERO_ERROR;
    for (const char32_t character : ToCodePoints(Normalized(text, icu::Normalizer2::getNFDInstance(error)))) {
        const auto script = uscript_getScript(UChar32(character), &error);
        if (character == ' ')
            alphabets.clear();
        else if (script == USCRIPT_LATIN || script == USCRIPT_CYRILLIC || script == USCRIPT_GREEK)
            alphabets.insert(script);
        accents = u_charType(UChar32(character)) == U_NON_SPACING_MARK ? accents + 1 : 0;
        if (alphabets.size() > 1 || accents > maxAccents)
            return true;
    }
    return false;
}

bool Utf8::IsSameName(std::string_view left, std::string_view right)
{
    // Compares the lengths first, because normalising a very long text for each player would block the
    // server. The lengths of equivalent names differ by a factor of 20 at most.
    const auto [shorter, longer] = std::minmax({left.size(), right.size()});
    return longer <= 20 * shorter && NameKey(left) == NameKey(right);
}

std::string Utf8::NameKey(std::string_view name)
{
    UErrorCode error = U_ZERO_ERROR;
    auto letters =
        icu::UnicodeString::fromUTF8(Normalized(name, icu::Normalizer2::getNFKCCasefoldInstance(error)));
    // Treats the Turkish letters `I`, `ı`, `İ` and `i` as the same, because Turkish pairs them differently
    // from other languages: the lowercase of `İpek` is `ipek`, and the lowercase of `Işık` is `ışık`.
    letters.findAndReplace(u"i\u0307", u"i").findAndReplace(u"ı", u"i");
    std::string key;
    return letters.toUTF8String(key);
}

std::string Utf8::AppearanceKey(std::string_view name)
{
    UErrorCode error = U_ZERO_ERROR;
    auto letters =
        ToCodePoints(ReplaceLookAlikes(Normalized(name, icu::Normalizer2::getNFKCInstance(error))));
    // `ReplaceLookAlikes` returns `l` for a capital `I`, too. At the start of a word and in words of
    // capitals, replaces `l` with `i`, because players read it as a capital `I` there.
    for (auto word = letters.begin(); word != letters.end();) {
        const auto end = std::find(word, letters.end(), U' ');
        const bool isInCapitals = std::none_of(
            word, end, [](char32_t letter) { return letter != U'l' && u_islower(UChar32(letter)); });
        std::replace(word, isInCapitals ? end : word + 1, U'l', U'i');
        word = end == letters.end() ? end : end + 1;
    }
    // Calls `ReplaceLookAlikes` again for the lower-case text, because some letters look alike only in lower
    // case: `m` looks like `rn`, but `M` does not.
    return ReplaceLookAlikes(FoldCase(FromCodePoints(letters)));
}

std::string Utf8::ToSearchText(std::string_view text)
{
    UErrorCode error = U_ZERO_ERROR;
    const auto folded = FoldCase(StringUtilities::Trim(text));
    auto characters = ToCodePoints(Normalized(folded, icu::Normalizer2::getNFDInstance(error)));
    std::erase_if(characters, [](char32_t sign) { return u_charType(UChar32(sign)) == U_NON_SPACING_MARK; });
    std::ranges::replace(characters, U'ł', U'l');
    std::ranges::replace(characters, U'ı', U'i');
    return FromCodePoints(characters);
}

bool Utf8::EqualsIgnoringCase(std::string_view left, std::string_view right)
{
    const auto lower = [](char letter) {
        return letter >= 'A' && letter <= 'Z' ? char(letter + 32) : letter;
    };
    return std::ranges::equal(left, right, {}, lower, lower);
}
