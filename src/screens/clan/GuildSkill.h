#pragma once

#include "screens/player/ExperiencePeek.h"
#include "ui/Screen.h"

/// One of the clan's skills with its level. A press tells its exact experience.
class GuildSkill : public Screen
{
    SCREEN(GuildSkill)
    WIDGET(tile) ///< with the skill's name and icon
    WIDGET(level)

public:
    explicit GuildSkill(Screen *above);

    void Setup(Skill skill, float experience);

private:
    Skill skill{};
    float experience = 0;
    ExperiencePeek peek;
};
