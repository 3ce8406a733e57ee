#pragma once

#include "screens/combat/CombatStyleEntry.h"
#include "ui/Rows.h"

/// Lets the player choose what he trains. Each kind of weapon keeps its own choice.
class CombatStyleSelection : public Screen
{
    SCREEN(CombatStyleSelection)
    ROWS(CombatStyleEntry, styles)

public:
    explicit CombatStyleSelection(Screen *parent);

    void SelectEntry(const CombatStyleEntry &entry);

private:
    void SetupStyles();
};
