#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <vector>

#include "base/DateTime.h"
#include "base/Event.h"
#include "engine/Application.h"
#include "engine/CsvLoader.h"

/// The languages of the game. Their numbers are saved in the preferences, so they must not change.
enum class Language {
    None, ///< no language is given: uses the current one
    English,
    Spanish,
    Finnish,
    Swedish,
    German,
    Russian,
    Portuguese,
    French,
    Italian,
    Korean,
    Turkish,
    Polish,
    Japanese
};

/// Returns the texts that the player sees, in the player's language. Each text has a key.
namespace LocalizationManager
{
/// Raised after a language has been loaded. Visible texts have to be updated.
inline Event<> OnLanguageSet;
/// Raised with the key of a text whose placeholders do not match the given values.
inline Event<const std::string &> OnFormattingError;

Language UserLanguage();
/// Returns false until the first language has been loaded. Until then, all lookups return the key.
bool IsInitialized();

/// Loads the language that the player chose earlier, otherwise the device's language, otherwise English.
Routine<> Initialize(std::string systemLanguage = Application::SystemLanguage(),
                     QByteArray texts = CsvLoader::Localizations());

/// Loads a language and optionally makes it the current one. Screens should start this routine with
/// `StartDetached`, because closing the screen would otherwise stop it.
Routine<> SetupLanguage(Language language, bool setAsCurrentLanguage);

bool SystemLanguageIsLocalized(std::string_view systemLanguage);
/// Throws std::invalid_argument for a value that is not a language.
bool LanguageIsInitialized(Language language);

/// Returns the text in the given language, which must have been loaded, or the key if there is no such text.
std::string GetLocalizedValue(std::string_view key, Language overrideLanguage = Language::None);

/// Replaces the text's placeholders {0}, {1}… by the values. Returns an empty text if a placeholder is
/// invalid or has no value.
std::string FormatLocalizedValue(std::string_view key, const std::vector<std::string> &values);
template<std::convertible_to<std::string_view>... Values>
    requires(sizeof...(Values) > 0)
std::string GetLocalizedValue(std::string_view key, const Values &...values)
{
    return FormatLocalizedValue(key, {std::string(std::string_view(values))...});
}

/// Returns a word for use within a sentence: in lowercase, except in German, where nouns are capitalised.
std::string GetLocalizedWord(std::string_view key);
/// Returns the separator between a label and its value. In French, there is a space before the colon.
const char *Colon();

/// Formats the remaining time of a timer with two values, such as "2d 5h".
std::string GetLocalizedTimerWithTwoValues(TimeSpan timeSpan);
inline std::string GetLocalizedTimerWithTwoValues(DateTime timeNow, DateTime targetTime)
{
    return GetLocalizedTimerWithTwoValues(targetTime - timeNow);
}
} // namespace LocalizationManager
