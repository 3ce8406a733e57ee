#pragma once

#include "screens/inventory/EquipmentSkillBoostEntry.h"
#include "screens/player/BoostBreakdownUnlockEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Lists the player's boosts: first from houses and upgrades, then from equipment.
class BoostBreakdownPopup : public BaseHardPopup
{
    VIEW_MODEL(BoostBreakdownPopup)
    ROWS(BoostBreakdownUnlockEntry, unlocks) ///< Houses and upgrades.
    ROWS(EquipmentSkillBoostEntry, skillingBoosts)
    ROWS(EquipmentSkillBoostEntry, combatBoosts)

public:
    void Show() override;

private:
    void ShowHousesAndUpgrades();
    void ShowEquipment();
};
