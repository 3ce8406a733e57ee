#pragma once

#include "data/Enums.h"

/// A required skill level, for example of a clan house or a mastery cape.
struct SkillRequirement {
    ::Skill Skill = {};
    int Level = 0;
};
