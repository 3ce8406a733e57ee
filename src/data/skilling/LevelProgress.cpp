#include "data/skilling/LevelProgress.h"

#include <algorithm>

#include "data/skilling/SkillManager.h"

LevelProgress LevelProgress::Of(double experience)
{
    const int level = SkillManager::GetLevelForExperience(experience);
    const int from = SkillManager::GetExperienceForLevel(level);
    const int to = SkillManager::GetExperienceForLevel(level + 1);
    const double fraction = to > from ? (experience - from) / (to - from) : 1;
    return {level, to, float(std::clamp(fraction, 0.0, 1.0))};
}
