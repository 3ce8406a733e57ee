#pragma once

#include "data/items/Item.h"
#include "data/skilling/JobTask.h"

/// What counts when somebody attacks with a style: of the player, of what he wears, and of the monster.
struct StyleFamily {
    Skill AccuracySkill = {};
    Skill StrengthSkill = {};
    int Item::*AccuracyBonus = nullptr;
    int Item::*StrengthBonus = nullptr;
    int Item::*DefenceBonus = nullptr; ///< against a monster that attacks with it
    int JobTask::*EnemyAccuracyLevel = nullptr;
    int JobTask::*EnemyStrengthLevel = nullptr;
    int JobTask::*EnemyAccuracyBonus = nullptr;
    int JobTask::*EnemyStrengthBonus = nullptr;
    int JobTask::*EnemyDefenceBonus = nullptr; ///< against a player who attacks with it

    /// Whatever is neither magic nor archery is melee, `None` too.
    static const StyleFamily &Of(AttackStyle style);
};
