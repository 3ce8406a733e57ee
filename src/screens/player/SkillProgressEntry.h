#pragma once

#include "data/Enums.h"
#include "screens/player/ExperienceTooltip.h"
#include "ui/Screen.h"

/// One of the player's skills in small: its level, and how far it is to the next. A tap tells it exactly.
class SkillProgressEntry : public Screen
{
    SCREEN(SkillProgressEntry)
    WIDGET(tile) ///< with the skill's name and icon
    WIDGET(level)
    WIDGET(experience)
    WIDGET(progress)

public:
    const ::Skill Skill;

    SkillProgressEntry(Screen *parent, ::Skill skill);

private:
    void OnExperienceReceived(::Skill skill);
    void Refresh();

    ExperienceTooltip peek;
};
