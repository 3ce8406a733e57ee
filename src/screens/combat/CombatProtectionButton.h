#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"

/// Protects the player against one way to attack.
class CombatProtectionButton : public Screen
{
    SCREEN(CombatProtectionButton)
    WIDGET(button) ///< its value is 1 while it protects

public:
    const ::AttackType AttackType;

    CombatProtectionButton(Screen *parent, ::AttackType type);

    void Refresh(bool selected);
};
