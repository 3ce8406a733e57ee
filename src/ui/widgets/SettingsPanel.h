#pragma once

#include "engine/LocalizationManager.h"
#include "ui/Rows.h"

/// A button that changes the game's language.
class LanguageButton : public ViewModel
{
    VIEW_MODEL(LanguageButton)
    WIDGET(button)

public:
    LanguageButton(ViewModel *parent, Language language);
};

/// A panel of the settings with one button for each language.
class SettingsPanel : public ViewModel
{
    VIEW_MODEL(SettingsPanel)
    ROWS(LanguageButton, languageButtons)

public:
    explicit SettingsPanel(ViewModel *parent = nullptr);
};
