#include "engine/LocalizationManager.h"

#include <algorithm>
#include <array>
#include <optional>

#include "base/Enum.h"
#include "base/FormatText.h"
#include "base/Log.h"
#include "base/Utf8.h"
#include "engine/Preferences.h"

ENUM_MEMBERS(Language, None, English, Spanish, Finnish, Swedish, German, Russian, Portuguese, French, Italian,
             Korean, Turkish, Polish, Japanese)

namespace
{
constexpr std::array SystemLanguages = {Language::English, Language::Finnish, Language::French,
                                        Language::German,  Language::Polish,  Language::Portuguese,
                                        Language::Spanish, Language::Turkish};

std::array<std::optional<CsvLoader::Table>, size_t(Language::Japanese) + 1> tables;
Language currentLanguage = Language::English;
Language lastChosenLanguage = Language::None;
bool initialized = false;

bool IsKnown(Language language)
{
    return language > Language::None && language <= Language::Japanese;
}

bool IsKatakana(char32_t character)
{
    return character >= U'ァ' && character <= U'ー' && character != U'・';
}

bool IsHiragana(char32_t character)
{
    return character >= U'ぁ' && character <= U'ん';
}

bool EndsSentence(std::u32string_view rest)
{
    return !rest.empty() && (rest[0] == U'。' || rest[0] == U'？');
}

/// Returns true if there should be no line break before the character at `index`. Katakana words should not
/// be split, and the last syllables of a sentence should not stand alone on a line.
bool IsInseparableFromPrevious(std::u32string_view text, size_t index)
{
    if (index == 0)
        return false;
    if (IsHiragana(text[index - 1]) && IsHiragana(text[index]))
        return EndsSentence(text.substr(index + 1)) ||
               (text.substr(index + 1).starts_with(U'か') && EndsSentence(text.substr(index + 2)));
    return IsKatakana(text[index - 1]) && IsKatakana(text[index]);
}

/// Inserts invisible word joiners (U+2060) into Japanese texts where a line break would look bad. Changes
/// only full sentences, because names must remain searchable.
void PreventBadLineBreaks(CsvLoader::Table &texts)
{
    for (auto &[key, text] : texts) {
        if (text.find("。") == text.npos && text.find("？") == text.npos)
            continue;
        const auto letters = Utf8::ToCodePoints(text);
        std::u32string joined;
        for (size_t i = 0; i < letters.size(); ++i) {
            if (IsInseparableFromPrevious(letters, i))
                joined += U'\u2060';
            joined += letters[i];
        }
        text = Utf8::FromCodePoints(joined);
    }
}

void SetCurrent(Language language)
{
    currentLanguage = language;
    Log::Info("User language set to: " + EnumName(language));
    initialized = true;
    Preferences::SetInt("language", int(language));
}
} // namespace

Language LocalizationManager::UserLanguage()
{
    return currentLanguage;
}

bool LocalizationManager::IsInitialized()
{
    return initialized;
}

Routine<> LocalizationManager::Initialize(std::string systemLanguage, QByteArray texts)
{
    CsvLoader::Initialize(std::move(texts));
    tables = {};
    initialized = false;
    // Uses the system's language only if there are translations. Otherwise the player would see only text
    // keys.
    if (SystemLanguageIsLocalized(systemLanguage) && !Preferences::HasKey("language") &&
        CsvLoader::HasColumn(systemLanguage)) {
        co_await SetupLanguage(*EnumFromName<Language>(systemLanguage), true);
        Log::Info("Localizations initialized with system language. Language: " + systemLanguage);
        co_return;
    }
    Log::Info("System language is not localized: " + systemLanguage);
    const auto language = Language(Preferences::GetInt("language", int(Language::English)));
    co_await SetupLanguage(language, true);
    Log::Info("Loaded localizations initialized. Language: " + EnumName(language));
}

Routine<> LocalizationManager::SetupLanguage(Language language, bool setAsCurrentLanguage)
{
    if (language == Language::None)
        language = Language::English;
    if (setAsCurrentLanguage)
        lastChosenLanguage = language;
    if (!IsKnown(language))
        Log::Error("Missing language: " + EnumName(language));
    else if (!tables[size_t(language)]) {
        auto texts = co_await CsvLoader::GetDictionaryValues(EnumName(language));
        if (language == Language::Japanese)
            PreventBadLineBreaks(texts);
        tables[size_t(language)] = std::move(texts);
    }
    // The player may have chosen another language while this language was being loaded.
    if (setAsCurrentLanguage && language == lastChosenLanguage)
        SetCurrent(language);
    OnLanguageSet();
}

bool LocalizationManager::SystemLanguageIsLocalized(std::string_view systemLanguage)
{
    return std::ranges::any_of(SystemLanguages,
                               [&](auto language) { return EnumName(language) == systemLanguage; });
}

bool LocalizationManager::LanguageIsInitialized(Language language)
{
    if (!IsKnown(language))
        throw std::invalid_argument("Language not supported: " + EnumName(language));
    return tables[size_t(language)].has_value();
}

std::string LocalizationManager::GetLocalizedValue(std::string_view key, Language overrideLanguage)
{
    std::string text(key);
    if (!initialized) {
        Log::Info("Loc not initialized yet: " + text);
        return text;
    }
    const auto language = overrideLanguage == Language::None ? currentLanguage : overrideLanguage;
    if (!IsKnown(language)) {
        Log::Error("Missing language: " + EnumName(language));
        return text;
    }
    const auto &table = tables[size_t(language)];
    if (!table)
        return text;
    const auto found = table->find(key);
    return found == table->end() || found->second.empty() ? text : found->second;
}

std::string LocalizationManager::FormatLocalizedValue(std::string_view key,
                                                      const std::vector<std::string> &values)
{
    try {
        return FormatText(GetLocalizedValue(key), values);
    } catch (const std::invalid_argument &error) {
        OnFormattingError(std::string(key));
        Log::Error(std::string("Exception caught: ") + error.what());
        return {};
    }
}

std::string LocalizationManager::GetLocalizedWord(std::string_view key)
{
    const auto word = GetLocalizedValue(key);
    return currentLanguage == Language::German    ? word
           : currentLanguage == Language::Turkish ? Utf8::LowercaseInTurkish(word)
                                                  : Utf8::Lowercase(word);
}

const char *LocalizationManager::Colon()
{
    return currentLanguage == Language::French ? "\u00a0: " : ": ";
}

std::string LocalizationManager::GetLocalizedTimerWithTwoValues(TimeSpan timeSpan)
{
    using namespace std::chrono;
    struct Part {
        std::int64_t count;
        const char *unit;
    };
    const auto totalSeconds = duration_cast<seconds>(std::max(timeSpan, TimeSpan(0))).count();
    const std::array parts = {
        Part{totalSeconds / 86400, "day_short"}, Part{totalSeconds / 3600 % 24, "hour_short"},
        Part{totalSeconds / 60 % 60, "minute_short"}, Part{totalSeconds % 60, "second_short"}};
    const auto write = [](const Part &part) {
        return std::to_string(part.count) + GetLocalizedValue(part.unit);
    };
    const auto first =
        std::find_if(parts.begin(), parts.end() - 1, [](const Part &part) { return part.count > 0; });
    return first == parts.end() - 1 ? write(*first) : write(*first) + ' ' + write(*(first + 1));
}
