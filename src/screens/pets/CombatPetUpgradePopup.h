#pragma once

#include "screens/pets/PetUpgradeEntry.h"
#include "ui/popups/BaseHardPopup.h"

/// A table with all tiers of a combat pet.
class CombatPetUpgradePopup : public BaseHardPopup
{
    VIEW_MODEL(CombatPetUpgradePopup)
    WIDGET(title)
    ROWS(PetUpgradeEntry, tiers)
    WIDGET(upgrade)

public:
    CombatPetUpgradePopup();

    void Setup(Skill combatSkill);
};
