#pragma once

#include "data/Enums.h"

/// A level that something asks for: a clan house, a mastery cape.
struct SkillRequirement {
    ::Skill Skill = {};
    int Level = 0;
};
