#include "screens/combat/CombatProtectionButton.h"

#include "engine/LocalizationManager.h"
#include "screens/combat/AttackTypeLook.h"

CombatProtectionButton::CombatProtectionButton(Screen *parent, ::AttackType type)
    : Screen(parent), AttackType(type)
{
    button.SetIcon(AttackTypeLook::Icon(type));
}

void CombatProtectionButton::Refresh(bool selected)
{
    button.SetText(LocalizationManager::GetLocalizedValue(AttackTypeLook::NameKey(AttackType)));
    button.SetValue(selected);
}
