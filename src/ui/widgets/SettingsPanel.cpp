#include "ui/widgets/SettingsPanel.h"

#include "base/Enum.h"

LanguageButton::LanguageButton(Screen *parent, Language language) : Screen(parent)
{
    button.SetText(EnumName(language));
    // The language is read to the end, even when its button is gone by then.
    WhileActive(button.OnClick,
                [language] { StartDetached(LocalizationManager::SetupLanguage(language, true)); });
}

SettingsPanel::SettingsPanel(Screen *parent) : Screen(parent)
{
    for (const auto &member : MembersOf<Language>().All())
        languageButtons.Add(Language(member.value));
}
