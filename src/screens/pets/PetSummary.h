#pragma once

#include "data/Enums.h"
#include "ui/ViewModel.h"

/// Picture, name, level and progress of a pet. The first part of the details of every pet.
class PetSummary : public ViewModel
{
    VIEW_MODEL(PetSummary)
    WIDGET(pet)
    WIDGET(level)
    WIDGET(progress) ///< A bar with the experience as numbers.

public:
    explicit PetSummary(ViewModel *parent);

    void Setup(Skill petSkill);

private:
    void Refresh();

    Skill petSkill = {};
};
