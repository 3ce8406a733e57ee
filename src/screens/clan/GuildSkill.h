#pragma once

#include "screens/player/ExperienceTooltip.h"
#include "ui/ViewModel.h"

/// One of the clan's skills, with its level. A click shows the exact experience.
class GuildSkill : public ViewModel
{
    VIEW_MODEL(GuildSkill)
    WIDGET(tile)
    WIDGET(level)

public:
    explicit GuildSkill(ViewModel *parent);

    void Setup(Skill skill, float experience);

private:
    Skill skill{};
    float experience = 0;
    ExperienceTooltip experienceTooltip;
};
