#include "screens/combat/CombatProtectionButton.h"

#include "engine/LocalizationManager.h"
#include "screens/combat/AttackTypeAppearance.h"

CombatProtectionButton::CombatProtectionButton(ViewModel *parent, ::AttackType type)
    : ViewModel(parent), AttackType(type)
{
    button.SetIcon(AttackTypeAppearance::Icon(type));
}

void CombatProtectionButton::Refresh(bool selected)
{
    button.SetText(LocalizationManager::GetLocalizedValue(AttackTypeAppearance::NameKey(AttackType)));
    button.SetValue(selected);
}
