/*
 * Hands the fields `Skill` and `Level` of the requirement to `STRICT_RECORD`.
 */
#include "data/SkillRequirement.h"

#include "base/Record.h"

STRICT_RECORD(SkillRequirement, Skill, Level)
