#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"
#include "ui/widgets/GenericHoverEdgeButton.h"

/// A pet in the player's list, with its best tier, level and current task.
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
