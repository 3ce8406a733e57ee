#pragma once

#include "screens/inventory/EquipmentSkillBoostEntry.h"
#include "screens/player/BoostBreakdownUnlockEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Lists the sources of the player's boosts: first houses and upgrades, then equipment, sorted by size.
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
