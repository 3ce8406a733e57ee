#pragma once

#include "data/Enums.h"

class Widget;

/// Lets a skill's tile tell the exact experience: one press opens the popup beside it, the next one closes
/// it.
class ExperienceTooltip
{
public:
    void Toggle(const Widget &tile, Skill skill, double experience);

private:
    bool hasOpenedPopup = false;
};
