#pragma once

#include "data/Enums.h"
#include "ui/ViewModel.h"
#include "ui/widgets/GenericHoverEdgeButton.h"

/// A pet in the player's list, with its best tier, level and current task.
class EquipmentPetEntry : public ViewModel
{
    VIEW_MODEL(EquipmentPetEntry)
    CONTROL(GenericHoverEdgeButton, entry)

public:
    Skill PetSkill = {};

    explicit EquipmentPetEntry(ViewModel *parent);

    void Setup(Skill skill, std::function<void(EquipmentPetEntry &)> selectCallback);

private:
    void Refresh();
};
