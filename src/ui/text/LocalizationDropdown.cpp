#include "ui/text/LocalizationDropdown.h"

#include "base/Enum.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr int FallbackEntry = 1;

/// The language that a text key names.
std::optional<Language> LanguageOf(std::string_view key)
{
    return EnumFromName<Language>(LocalizationManager::GetLocalizedValue(key, Language::English));
}

Routine<> LoadEnglish()
{
    if (!LocalizationManager::LanguageIsInitialized(Language::English))
        co_await LocalizationManager::SetupLanguage(Language::English, false);
}

Routine<> Pick(std::string key)
{
    Popups::ShowLoading();
    co_await LoadEnglish();
    if (const auto language = LanguageOf(key))
        co_await LocalizationManager::SetupLanguage(*language, true);
    else
        Log::Error("Language parse failed: " +
                   LocalizationManager::GetLocalizedValue(key, Language::English));
    Popups::HideLoading();
}
} // namespace

LocalizationDropdown::LocalizationDropdown()
{
    for (const auto *key : {"english", "spanish", "finnish", "swedish", "german", "russian", "portuguese",
                            "french", "italian", "korean", "turkish", "polish", "japanese"})
        Add(key, key);
    languages =
        LocalizationManager::OnLanguageSet.Subscribe([this] { routines.Start(InitializeDropdown()); });
    selections = OnSelect.Subscribe([this](int index) { OnLocalizationItemSelected(index); });
    if (LocalizationManager::IsInitialized())
        routines.Start(InitializeDropdown());
}

Routine<> LocalizationDropdown::InitializeDropdown()
{
    // Reading the English names announces a language as well.
    if (initializing)
        co_return;
    initializing = true;
    ShowNames();
    co_await LoadEnglish();
    ShowNames(); // the player may have picked another language meanwhile
    HideLanguagesWithoutTexts();
    Select(co_await GetDropdownItemIndexByLanguage(LocalizationManager::UserLanguage()));
    initializing = false;
}

void LocalizationDropdown::ShowNames()
{
    for (size_t i = 0; i < Size(); ++i) {
        auto &entry = (*this)[i];
        const auto name = LocalizationManager::GetLocalizedValue(entry.Id);
        entry.SetText(entry.Id == "portuguese" ? name + " (BR)" : name);
        entry.SetInteractable(true);
    }
}

/// In these the game would show bare keys, and go on doing so at every start.
void LocalizationDropdown::HideLanguagesWithoutTexts()
{
    for (size_t i = 0; i < Size(); ++i) {
        const auto language = LanguageOf((*this)[i].Id);
        (*this)[i].SetVisible(!language || CsvLoader::HasColumn(EnumName(*language)));
    }
}

Routine<int> LocalizationDropdown::GetDropdownItemIndexByLanguage(Language language)
{
    co_await LoadEnglish();
    for (size_t i = 0; i < Size(); ++i) {
        const auto found = LanguageOf((*this)[i].Id);
        if (!found) {
            Log::Error("Language parse failed");
            break;
        }
        if (*found == language)
            co_return int(i);
    }
    co_return FallbackEntry;
}

void LocalizationDropdown::OnLocalizationItemSelected(int index)
{
    // The language is read to the end, even when the drop-down is gone by then.
    StartDetached(Pick((*this)[size_t(index)].Id));
}
