#include "ui/widgets/SettingsPanel.h"

#include "base/Enum.h"

LanguageButton::LanguageButton(ViewModel *parent, Language language) : ViewModel(parent)
{
    button.SetText(EnumName(language));
    // Loads the language detached from this object, because it has to load completely even if the button is
    // destroyed.
    WhileActive(button.OnClick,
                [language] { StartDetached(LocalizationManager::SetupLanguage(language, true)); });
}

SettingsPanel::SettingsPanel(ViewModel *parent) : ViewModel(parent)
{
    for (const auto &member : MembersOf<Language>().All())
        languageButtons.Add(Language(member.value));
}
