#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"

/// Selects the protection against one attack type.
class CombatProtectionButton : public Screen
{
    SCREEN(CombatProtectionButton)
    WIDGET(button) ///< value 1 while this protection is selected

public:
    const ::AttackType AttackType;

    CombatProtectionButton(Screen *parent, ::AttackType type);

    void Refresh(bool selected);
};
