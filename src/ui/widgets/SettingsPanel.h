#pragma once

#include "engine/LocalizationManager.h"
#include "ui/Rows.h"

/// A button that changes the game's language.
class LanguageButton : public Screen
{
    SCREEN(LanguageButton)
    WIDGET(button)

public:
    LanguageButton(Screen *parent, Language language);
};

/// The language settings: one button for each language.
class SettingsPanel : public Screen
{
    SCREEN(SettingsPanel)
    ROWS(LanguageButton, languageButtons)

public:
    explicit SettingsPanel(Screen *parent = nullptr);
};
