#pragma once

#include "data/items/Item.h"
#include "data/skilling/JobTask.h"

/// The skills, item bonuses and monster stats that apply to an attack style. There is one set each for melee,
/// archery and magic.
struct StyleFamily {
    Skill AccuracySkill = {};
    Skill StrengthSkill = {};
    int Item::*AccuracyBonus = nullptr;
    int Item::*StrengthBonus = nullptr;
    int Item::*DefenceBonus = nullptr; ///< against monsters that attack with the style
    int JobTask::*EnemyAccuracyLevel = nullptr;
    int JobTask::*EnemyStrengthLevel = nullptr;
    int JobTask::*EnemyAccuracyBonus = nullptr;
    int JobTask::*EnemyStrengthBonus = nullptr;
    int JobTask::*EnemyDefenceBonus = nullptr; ///< against players who attack with the style

    /// Returns melee for all styles except magic and archery, also for `None`.
    static const StyleFamily &Of(AttackStyle style);
};
