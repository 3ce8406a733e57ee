#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"
#include "ui/widgets/GenericHoverEdgeButton.h"

/// One of the player's pets in the list: its best tier, its level, and what it works on.
class EquipmentPetEntry : public Screen
{
    SCREEN(EquipmentPetEntry)
    CONTROL(GenericHoverEdgeButton, entry)

public:
    Skill PetSkill = {};

    explicit EquipmentPetEntry(Screen *parent);

    void Setup(Skill skill, std::function<void(EquipmentPetEntry &)> selectCallback);

private:
    void Refresh();
};
