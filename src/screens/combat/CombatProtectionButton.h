#pragma once

#include "data/Enums.h"
#include "ui/ViewModel.h"

/// Selects the protection against one attack type.
class CombatProtectionButton : public ViewModel
{
    VIEW_MODEL(CombatProtectionButton)
    WIDGET(button) ///< value 1 while this protection is selected

public:
    const ::AttackType AttackType;

    CombatProtectionButton(ViewModel *parent, ::AttackType type);

    void Refresh(bool selected);
};
