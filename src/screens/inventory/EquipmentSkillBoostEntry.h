#pragma once

#include "data/Enums.h"
#include "ui/ViewModel.h"
#include "ui/widgets/HoverableInformationText.h"

/// The boost that the player's equipment gives to one skill. A click opens a description of the boost.
class EquipmentSkillBoostEntry : public ViewModel
{
    VIEW_MODEL(EquipmentSkillBoostEntry)
    CONTROL(HoverableInformationText, boost)
    WIDGET(skillName)

public:
    explicit EquipmentSkillBoostEntry(ViewModel *parent) : ViewModel(parent) {}

    /// Hides the entry unless the percentage is above 0.
    void Setup(::Skill skill, float percentage);
    ::Skill Skill() const { return skill; }

private:
    ::Skill skill = {};
};
