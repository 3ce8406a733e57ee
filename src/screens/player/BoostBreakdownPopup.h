#pragma once

#include "screens/inventory/EquipmentSkillBoostEntry.h"
#include "screens/player/BoostBreakdownUnlockEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Where the player's boosts come from: houses and upgrades, and then what he wears, the largest first.
class BoostBreakdownPopup : public BaseHardPopup
{
    SCREEN(BoostBreakdownPopup)
    ROWS(BoostBreakdownUnlockEntry, unlocks)
    ROWS(EquipmentSkillBoostEntry, skillingBoosts)
    ROWS(EquipmentSkillBoostEntry, combatBoosts)

public:
    void Show() override;

private:
    void ShowUnlocks();
    void ShowEquipment();
};
