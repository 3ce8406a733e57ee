#include "data/skilling/SkillRequirement.h"

#include "base/Record.h"

STRICT_RECORD(SkillRequirement, Skill, Level)
