#pragma once

#include "screens/loadouts/LoadoutDropdown.h"
#include "ui/Screen.h"

/// Changes the player's clothes with two presses, and leads to the editor.
class QuickLoadouts : public Screen
{
    SCREEN(QuickLoadouts)
    CONTROL(LoadoutDropdown, dropdown)
    WIDGET(edit)

public:
    explicit QuickLoadouts(Screen *parent);

protected:
    void OnHidden() override { hasAsked = false; }

private:
    void OnDropdownClicked();
    void Open();

    bool hasAsked = false; ///< for the names, to open the list with them
};
