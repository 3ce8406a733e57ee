#pragma once

#include "screens/player/ExperienceTooltip.h"
#include "ui/Screen.h"

/// One of the clan's skills, with its level. A click shows the exact experience.
class GuildSkill : public Screen
{
    SCREEN(GuildSkill)
    WIDGET(tile)
    WIDGET(level)

public:
    explicit GuildSkill(Screen *parent);

    void Setup(Skill skill, float experience);

private:
    Skill skill{};
    float experience = 0;
    ExperienceTooltip experienceTooltip;
};
