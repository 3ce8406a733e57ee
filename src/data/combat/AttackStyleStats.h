#pragma once

#include "data/items/Item.h"
#include "data/skilling/JobTask.h"

/// The skills, item bonuses and monster stats that apply to an attack style. There is one set each for melee,
/// archery and magic.
struct AttackStyleStats {
    Skill AccuracySkill = {};
    Skill StrengthSkill = {};
    int Item::*AccuracyBonus = nullptr;
    int Item::*StrengthBonus = nullptr;
    int Item::*DefenceBonus = nullptr; ///< protects against monsters that attack in this style
    int JobTask::*EnemyAccuracyLevel = nullptr;
    int JobTask::*EnemyStrengthLevel = nullptr;
    int JobTask::*EnemyAccuracyBonus = nullptr;
    int JobTask::*EnemyStrengthBonus = nullptr;
    int JobTask::*EnemyDefenceBonus = nullptr; ///< protects against players who attack in this style

    /// Returns melee for all styles except magic and archery, also for `None`.
    static const AttackStyleStats &Of(AttackStyle style);
};
