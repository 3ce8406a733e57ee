/*
 * Works on a fixed list of clan languages, whose English names serve as identifiers. Look-ups by
 * English name ignore letter case. A name is translated with the game's own texts first, and with
 * ICU if they have no entry. `Read` goes the opposite way: it compares typed text with the English
 * and the translated name of each language and returns the English one.
 */
#include "data/clan/LanguageManager.h"

#include <unicode/locid.h>
#include <unicode/uchar.h>

#include <algorithm>

#include "base/Enum.h"
#include "base/Utf8.h"
#include "engine/LocalizationManager.h"

const std::vector<LanguageManager::ClanLanguage> LanguageManager::OnlineLanguages = {
    {"Arabic", "ar"},     {"Bengali", "bn"},   {"Chinese", "zh"},         {"Dutch", "nl"},
    {"English", "en"},    {"French", "fr"},    {"German", "de"},          {"Hindi", "hi"},
    {"Indonesian", "id"}, {"Italian", "it"},   {"Japanese", "ja"},        {"Korean", "ko"},
    {"Malay", "ms"},      {"Persian", "fa"},   {"Polish", "pl"},          {"Portuguese", "pt"},
    {"Russian", "ru"},    {"Spanish", "es"},   {"Swahili", "sw"},         {"Tamil", "ta"},
    {"Thai", "th"},       {"Turkish", "tr"},   {"Ukrainian", "uk"},       {"Vietnamese", "vi"},
    {"Albanian", "sq"},   {"Basque", "eu"},    {"Belarusian", "be"},      {"Bosnian", "bs"},
    {"Bulgarian", "bg"},  {"Catalan", "ca"},   {"Croatian", "hr"},        {"Czech", "cs"},
    {"Danish", "da"},     {"Estonian", "et"},  {"Finnish", "fi"},         {"Galician", "gl"},
    {"Georgian", "ka"},   {"Greek", "el"},     {"Hungarian", "hu"},       {"Icelandic", "is"},
    {"Irish", "ga"},      {"Latvian", "lv"},   {"Lithuanian", "lt"},      {"Luxembourgish", "lb"},
    {"Macedonian", "mk"}, {"Maltese", "mt"},   {"Moldovan", ""},          {"Montenegrin", ""},
    {"Norwegian", "no"},  {"Romanian", "ro"},  {"Scottish Gaelic", "gd"}, {"Serbian", "sr"},
    {"Slovak", "sk"},     {"Slovenian", "sl"}, {"Swedish", "sv"},         {"Welsh", "cy"}};

namespace
{
// The result points into the constant list, so callers may keep it. It is `nullptr` if the text is
// not the English name of a clan language.
const LanguageManager::ClanLanguage *Find(std::string_view language)
{
    const auto &all = LanguageManager::OnlineLanguages;
    const auto found = std::ranges::find_if(
        all, [&](const auto &known) { return Utf8::EqualsIgnoringCase(known.Name, language); });
    return found == all.end() ? nullptr : &*found;
}

/// Returns ICU's name of the language, in the player's language.
std::string GetNameFromIcu(const char *code)
{
    // The player's language is itself looked up among the clan languages to get its ICU code. Each
    // language that a player can select for the game therefore needs an entry with the same name
    // as its enum member.
    const auto *playerLanguage = Find(EnumName(LocalizationManager::UserLanguage()));
    icu::UnicodeString name;
    icu::Locale(code).getDisplayLanguage(icu::Locale(playerLanguage->Code), name);
    // ICU returns some names in lower case, such as `español`, which becomes `Español`.
    name.setCharAt(0, char16_t(u_totitle(name[0])));
    std::string text;
    return name.toUTF8String(text);
}
} // namespace

bool LanguageManager::IsValidLanguage(std::string_view language)
{
    return Find(language);
}

std::string LanguageManager::Normalize(std::string_view language)
{
    // Changing the whole name to lower case first makes `SCOTTISH GAELIC` and `Scottish Gaelic`
    // give the same result. The text must not be empty, because the next step modifies its first
    // character. Clearing the bit turns `e` (0x65) into `E` (0x45).
    auto name = Utf8::Lowercase(language);
    name.front() &= ~0x20; // converts an ASCII letter to upper case
    return name;
}

std::string LanguageManager::Translate(std::string_view language)
{
    // Unknown names, and all names for English players, are returned exactly as they were passed
    // in.
    const auto *known = Find(language);
    if (!known || LocalizationManager::UserLanguage() == Language::English)
        return std::string(language);
    const auto key = Utf8::Lowercase(language);
    const auto name = LocalizationManager::GetLocalizedValue(key);
    // A result equal to the key is taken to mean that the game's texts have no entry.
    return name == key ? GetNameFromIcu(known->Code) : name;
}

std::optional<std::string> LanguageManager::Read(std::string_view typed)
{
    const auto wanted = Utf8::ToSearchText(typed);
    // Both sides of each comparison are converted to search text, so they differ only where the
    // conversion keeps a difference. If several names match, the first in the list wins.
    for (const auto &known : OnlineLanguages)
        if (wanted == Utf8::ToSearchText(known.Name) || wanted == Utf8::ToSearchText(Translate(known.Name)))
            return Normalize(known.Name);
    return {};
}
