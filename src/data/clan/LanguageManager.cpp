#include "data/clan/LanguageManager.h"

#include <algorithm>

#include "base/Utf8.h"
#include "engine/LocalizationManager.h"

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

std::string LanguageManager::Normalize(std::string_view language)
{
    auto name = Utf8::Lowercase(language);
    name.front() &= ~0x20; // makes a plain letter large
    return name;
}

std::string LanguageManager::Translate(std::string_view language)
{
    const auto key = Utf8::Lowercase(language);
    const auto name = IsValidLanguage(language) ? LocalizationManager::GetLocalizedValue(key) : key;
    return name == key ? std::string(language) : name;
}

std::optional<std::string> LanguageManager::Read(std::string_view typed)
{
    const auto wanted = Utf8::ForSearch(typed);
    const auto found = std::ranges::find_if(OnlineLanguages, [&](std::string_view known) {
        return wanted == Utf8::ForSearch(known) || wanted == Utf8::ForSearch(Translate(known));
    });
    return found == OnlineLanguages.end() ? std::nullopt : std::optional(Normalize(*found));
}
