#include "ui/SettingsPanel.h"

#include "base/Enum.h"

namespace
{
Routines picks; // a language is read to the end, even when its button is gone by then
}

LanguageButton::LanguageButton(Screen *above, Language language) : Screen(above)
{
    button.SetText(EnumName(language));
    WhileActive(button.OnClick,
                [language] { picks.Start(LocalizationManager::SetupLanguage(language, true)); });
}

SettingsPanel::SettingsPanel(Screen *above) : Screen(above)
{
    for (const auto &member : MembersOf<Language>().All())
        languageButtons.Add(Language(member.value));
}
