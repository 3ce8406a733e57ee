#pragma once

#include "data/Enums.h"
#include "ui/ViewModel.h"
#include "ui/widgets/GenericHoverEdgeButton.h"

/// A row in the list of the player's pets, which is a tab of the equipment. Shows the pet's best tier, level
/// and current task.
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
