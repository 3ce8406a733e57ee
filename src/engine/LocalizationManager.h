#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <vector>

#include "base/DateTime.h"
#include "base/Event.h"
#include "engine/Application.h"
#include "engine/CsvLoader.h"

/// The number is what the device remembers.
enum class Language {
    None, ///< the current one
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

/// Every text that the player sees is looked up here by its key, in the player's language.
namespace LocalizationManager
{
/// A language has been read. Texts on the screen look themselves up again.
inline Event<> OnLanguageSet;
/// The text of this key does not fit the values put into it.
inline Event<const std::string &> OnFormattingError;

Language UserLanguage();
/// False until the first language is there; a look-up then answers the key.
bool IsInitialized();

/// Begins with the remembered language, else with the device's, else with English.
Routine<> Initialize(std::string systemLanguage = Application::SystemLanguage(),
                     QByteArray texts = CsvLoader::Localizations());

/// Reads a language, for use beside the current one or as the current one. Start it so that it
/// outlives the screen on which the player picked it.
Routine<> SetupLanguage(Language language, bool setAsCurrentLanguage);

bool SystemLanguageIsLocalized(std::string_view systemLanguage);
/// Throws std::invalid_argument for a number that is no language.
bool LanguageIsInitialized(Language language);

/// The text in that language, which must have been set up; the key itself when there is none.
std::string GetLocalizedValue(std::string_view key, Language overrideLanguage = Language::None);

/// Puts texts in the places {0}, {1}… of the text. Empty when they do not fit.
std::string FormatLocalizedValue(std::string_view key, const std::vector<std::string> &values);
template<std::convertible_to<std::string_view>... Values>
    requires(sizeof...(Values) > 0)
std::string GetLocalizedValue(std::string_view key, const Values &...values)
{
    return FormatLocalizedValue(key, {std::string(std::string_view(values))...});
}

/// A word for the middle of a sentence: in small letters, except in German, whose nouns keep their capital.
std::string GetLocalizedWord(std::string_view key);
/// Between a name and its value. In French a blank stands before it, too.
const char *Colon();

/// A short remaining time in its two largest units: "2d 5h".
std::string GetLocalizedTimerWithTwoValues(TimeSpan timeSpan);
inline std::string GetLocalizedTimerWithTwoValues(DateTime timeNow, DateTime targetTime)
{
    return GetLocalizedTimerWithTwoValues(targetTime - timeNow);
}
} // namespace LocalizationManager
