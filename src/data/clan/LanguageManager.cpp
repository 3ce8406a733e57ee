#include "data/clan/LanguageManager.h"

#include <algorithm>

#include "base/Utf8.h"

const std::vector<std::string_view> LanguageManager::OnlineLanguages = {
    "Arabic",     "Bengali",         "Chinese",    "Dutch",     "English",   "French",      "German",
    "Hindi",      "Indonesian",      "Italian",    "Japanese",  "Korean",    "Malay",       "Persian",
    "Polish",     "Portuguese",      "Russian",    "Spanish",   "Swahili",   "Tamil",       "Thai",
    "Turkish",    "Ukrainian",       "Vietnamese", "Albanian",  "Basque",    "Belarusian",  "Bosnian",
    "Bulgarian",  "Catalan",         "Croatian",   "Czech",     "Danish",    "Estonian",    "Finnish",
    "Galician",   "Georgian",        "Greek",      "Hungarian", "Icelandic", "Irish",       "Latvian",
    "Lithuanian", "Luxembourgish",   "Macedonian", "Maltese",   "Moldovan",  "Montenegrin", "Norwegian",
    "Romanian",   "Scottish Gaelic", "Serbian",    "Slovak",    "Slovenian", "Swedish",     "Welsh"};

bool LanguageManager::IsValidLanguage(std::string_view language)
{
    return std::ranges::any_of(
        OnlineLanguages, [&](std::string_view known) { return Utf8::EqualsIgnoringCase(known, language); });
}

/// Whatever language the device speaks: only the letters A to Z stand in these names.
std::string LanguageManager::Normalize(std::string_view language)
{
    std::string normal(language);
    const auto change = [&](size_t place, char first, char target) {
        const char letter = normal[place];
        if (letter >= first && letter < first + 26)
            normal[place] = char(letter - first + target);
    };
    for (size_t place = 0; place < normal.size(); ++place)
        place == 0 ? change(place, 'a', 'A') : change(place, 'A', 'a');
    return normal;
}
