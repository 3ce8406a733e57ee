/*
 * Replaces the usual start request with the refinement popup, and names the weapon to refine in an
 * extra cost row.
 */
#include "screens/skilling/UITaskWeaponUpgrade.h"

#include "base/EnumKey.h"
#include "engine/LocalizationManager.h"
#include "screens/skilling/WeaponUpgradePopup.h"
#include "state/ActivityManager.h"

using LocalizationManager::GetLocalizedValue;

void UITaskWeaponUpgrade::StartTask()
{
    if (ActivityManager::RejectIfPrevented(Activity::Task))
        return;
    if (Task.CanAfford(1))
        WeaponUpgradePopup::Open(Task);
    else
        ShowMissingIngredients();
}

void UITaskWeaponUpgrade::UpdateText()
{
    UITaskWithCosts::UpdateText();
    info.SetText(WithOneDecimalAtMost(Task.ApplyModifiersToExperience(true)) + " " +
                 GetLocalizedValue("experience"));
    // Relies on consecutive enum values in order of grade: a task whose `WeaponType` is 3 asks for
    // a weapon of type 2.
    const auto gradeBelow = WeaponType(int(Task.WeaponType) - 1);
    weapon.SetText(GetLocalizedValue("any_weapon_of_type", GetLocalizedValue(EnumKey(gradeBelow))));
}
