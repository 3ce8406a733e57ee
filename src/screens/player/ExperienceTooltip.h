#pragma once

#include "data/Enums.h"

class Widget;

/// Opens a popup with the experience of a skill with the first click on the skill's tile, and closes it with
/// the next one.
class ExperienceTooltip
{
public:
    void Toggle(const Widget &tile, Skill skill, double experience);

private:
    bool hasOpenedPopup = false;
};
