#pragma once

#include "screens/combat/CombatStyleEntry.h"
#include "ui/Rows.h"

/// Lets the player choose the combat style, which decides the skills that are trained. The choice is stored
/// separately for each type of weapon.
class CombatStyleSelection : public ViewModel
{
    VIEW_MODEL(CombatStyleSelection)
    ROWS(CombatStyleEntry, styles)

public:
    explicit CombatStyleSelection(ViewModel *parent);

    void SelectEntry(const CombatStyleEntry &entry);

private:
    void SetupStyles();
};
