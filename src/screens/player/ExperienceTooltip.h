#pragma once

#include "data/Enums.h"

class Widget;

/// Opens the `ExperienceHoverPopup` of a skill's tile with the first click, and closes it with the next one.
class ExperienceTooltip
{
public:
    void Toggle(const Widget &tile, Skill skill, double experience);

private:
    bool hasOpenedPopup = false;
};
