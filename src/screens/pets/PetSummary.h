#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"

/// What the details of every pet begin with: its picture and name, its level, and how far it is to the next.
class PetSummary : public Screen
{
    SCREEN(PetSummary)
    WIDGET(pet)
    WIDGET(level)
    WIDGET(progress) ///< the bar, with its numbers

public:
    explicit PetSummary(Screen *parent);

    void Setup(Skill petSkill);

private:
    void Refresh();

    Skill petSkill = {};
};
