#pragma once

#include "screens/pets/PetSummary.h"

/// Details of the combat pet that is selected in the equipment's pets tab. Combat pets gain experience when
/// the player fights, and can be upgraded.
class EquipmentSelectedCombatPetInfo : public ViewModel
{
    VIEW_MODEL(EquipmentSelectedCombatPetInfo)
    CHILD(PetSummary, summary)
    WIDGET(info)
    WIDGET(viewTiers)
    WIDGET(upgrade)

public:
    explicit EquipmentSelectedCombatPetInfo(ViewModel *parent);

    void Setup(Skill petSkill);

private:
    Skill petSkill = {};
};
