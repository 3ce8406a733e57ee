#pragma once

#include "engine/LocalizationManager.h"
#include "ui/widgets/DropDown.h"

/// The drop-down in which the player selects the game's language. The identifier of each entry is the text
/// key of the language's name, such as "german".
class LocalizationDropdown : public DropDown
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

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
