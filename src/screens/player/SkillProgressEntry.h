#pragma once

#include "data/Enums.h"
#include "screens/player/ExperienceTooltip.h"
#include "ui/ViewModel.h"

/// A small tile with the level and progress of one of the player's skills. Clicking it shows the exact
/// experience.
class SkillProgressEntry : public ViewModel
{
    VIEW_MODEL(SkillProgressEntry)
    WIDGET(tile) ///< The whole tile, with icon and name of the skill.
    WIDGET(level)
    WIDGET(experience)
    WIDGET(progress)

public:
    const ::Skill Skill;

    SkillProgressEntry(ViewModel *parent, ::Skill skill);

private:
    void OnExperienceReceived(::Skill skill);
    void Refresh();

    ExperienceTooltip experienceTooltip;
};
