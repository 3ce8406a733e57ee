#pragma once

#include "screens/loadouts/LoadoutDropdown.h"
#include "ui/ViewModel.h"

/// A list in the inventory that equips a loadout directly, and a button that opens the editor.
class QuickLoadouts : public ViewModel
{
    VIEW_MODEL(QuickLoadouts)
    CONTROL(LoadoutDropdown, dropdown)
    WIDGET(edit)

public:
    explicit QuickLoadouts(ViewModel *parent);

protected:
    void OnHidden() override { hasRequestedNames = false; }

private:
    void OnDropdownClicked();
    void Open();

    bool hasRequestedNames = false; ///< The list opens when the requested names have arrived.
};
