#pragma once

#include "screens/skilling/WeaponUpgradeEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct JobTask;

/// Lets the player choose a weapon or tool to refine. Warns if the player's level is too low to equip the
/// result.
class WeaponUpgradePopup : public BaseHardPopup
{
    VIEW_MODEL(WeaponUpgradePopup)
    WIDGET(description)
    ROWS(WeaponUpgradeEntry, weapons)
    WIDGET(selectedWeapon)
    WIDGET(newRequirement)
    WIDGET(confirm)

public:
    WeaponUpgradePopup();

    /// Opens the popup, or shows an error if the player has nothing to refine.
    static void Open(const JobTask &task);

private:
    void Setup(const JobTask &task, const std::vector<const Item *> &candidates);
    void OnItemToUpgradeSelected(const Item &item);
    void OnCompleteButtonPressed() const;

    const JobTask *task = nullptr;
    const Item *selected = nullptr;
};
