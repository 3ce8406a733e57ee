#pragma once

#include "engine/LocalizationManager.h"
#include "ui/Rows.h"

/// One button of the language panel.
class LanguageButton : public Screen
{
    SCREEN(LanguageButton)
    WIDGET(button)

public:
    LanguageButton(Screen *parent, Language language);
};

/// The plain list of languages, one button each.
class SettingsPanel : public Screen
{
    SCREEN(SettingsPanel)
    ROWS(LanguageButton, languageButtons)

public:
    explicit SettingsPanel(Screen *parent = nullptr);
};
