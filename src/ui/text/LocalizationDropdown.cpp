#include "ui/text/LocalizationDropdown.h"

#include "base/Enum.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr int FallbackEntry = 1;

/// Returns the language whose name has this text key: "german" gives `Language::German`.
std::optional<Language> LanguageOf(std::string_view key)
{
    return EnumFromName<Language>(LocalizationManager::GetLocalizedValue(key, Language::English));
}

Routine<> LoadEnglish()
{
    if (!LocalizationManager::LanguageIsInitialized(Language::English))
        co_await LocalizationManager::SetupLanguage(Language::English, false);
}

Routine<> ChangeLanguage(std::string key)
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
    // Ignores the call that `LoadEnglish` causes by raising OnLanguageSet.
    if (initializing)
        co_return;
    initializing = true;
    ShowNames();
    co_await LoadEnglish();
    ShowNames(); // the player may have changed the language while it loaded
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

/// Hides languages without texts. The game would show text keys instead, also after a restart.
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
    // Loads the language detached from this object, because it has to load completely even if the drop-down
    // is destroyed.
    StartDetached(ChangeLanguage((*this)[size_t(index)].Id));
}
