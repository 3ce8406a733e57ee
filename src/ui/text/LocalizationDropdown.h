#pragma once

#include "engine/LocalizationManager.h"
#include "ui/widgets/DropDown.h"

/// The drop-down with which the player picks the game's language. Its entries are text keys, whose
/// English text is the name of the language.
class LocalizationDropdown : public DropDown
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    LocalizationDropdown();

    Routine<> InitializeDropdown();
    Routine<int> GetDropdownItemIndexByLanguage(Language language);
    void OnLocalizationItemSelected(int index);

private:
    void ShowNames();
    void HideLanguagesWithoutTexts();

    bool initializing = false;
    Subscription languages;
    Subscription selections;
    Routines routines;
};
