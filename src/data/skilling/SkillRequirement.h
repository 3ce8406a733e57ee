#pragma once

#include "data/Enums.h"

/// A skill level that the player needs, for example to buy a clan house or a mastery cape.
struct SkillRequirement {
    ::Skill Skill = {};
    int Level = 0;
};
