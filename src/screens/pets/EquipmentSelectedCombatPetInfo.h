#pragma once

#include "screens/pets/PetSummary.h"

/// The details of a combat pet, which learns from its owner's fights and grows from tier to tier.
class EquipmentSelectedCombatPetInfo : public Screen
{
    SCREEN(EquipmentSelectedCombatPetInfo)
    CHILD(PetSummary, summary)
    WIDGET(info)
    WIDGET(viewTable)
    WIDGET(upgrade)

public:
    explicit EquipmentSelectedCombatPetInfo(Screen *parent);

    void Setup(Skill petSkill);

private:
    Skill petSkill = {};
};
