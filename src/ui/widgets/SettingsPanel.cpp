#include "ui/widgets/SettingsPanel.h"

#include "base/Enum.h"

LanguageButton::LanguageButton(Screen *parent, Language language) : Screen(parent)
{
    button.SetText(EnumName(language));
    // Loads the language detached from this object, because it has to load completely even if the button is
    // destroyed.
    WhileActive(button.OnClick,
                [language] { StartDetached(LocalizationManager::SetupLanguage(language, true)); });
}

SettingsPanel::SettingsPanel(Screen *parent) : Screen(parent)
{
    for (const auto &member : MembersOf<Language>().All())
        languageButtons.Add(Language(member.value));
}
