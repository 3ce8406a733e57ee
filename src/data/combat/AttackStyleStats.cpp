/*
 * Maps an attack style to the skills and to the fields of `Item` and `JobTask` that count for it.
 * The fields are stored as pointers to members, so combat code can read a stat with one
 * expression, such as `item.*stats.AccuracyBonus`, instead of branching by style. The tables are
 * static, so the returned references stay valid.
 */
#include "data/combat/AttackStyleStats.h"

const AttackStyleStats &AttackStyleStats::Of(AttackStyle style)
{
    // Magic and archery use a single skill, and a single enemy level, for both accuracy and
    // strength. Only the bonuses are separate.
    static const AttackStyleStats magic{
        .AccuracySkill = Skill::Magic,
        .StrengthSkill = Skill::Magic,
        .AccuracyBonus = &Item::MagicAccuracyBonus,
        .StrengthBonus = &Item::MagicStrengthBonus,
        .DefenceBonus = &Item::MagicDefenceBonus,
        .EnemyAccuracyLevel = &JobTask::EnemyMagicLevel,
        .EnemyStrengthLevel = &JobTask::EnemyMagicLevel,
        .EnemyAccuracyBonus = &JobTask::EnemyMagicAccuracyBonus,
        .EnemyStrengthBonus = &JobTask::EnemyMagicStrengthBonus,
        .EnemyDefenceBonus = &JobTask::EnemyMagicDefenceBonus,
    };
    static const AttackStyleStats archery{
        .AccuracySkill = Skill::Archery,
        .StrengthSkill = Skill::Archery,
        .AccuracyBonus = &Item::ArcheryAccuracyBonus,
        .StrengthBonus = &Item::ArcheryStrengthBonus,
        .DefenceBonus = &Item::ArcheryDefenceBonus,
        .EnemyAccuracyLevel = &JobTask::EnemyArcheryLevel,
        .EnemyStrengthLevel = &JobTask::EnemyArcheryLevel,
        .EnemyAccuracyBonus = &JobTask::EnemyArcheryAccuracyBonus,
        .EnemyStrengthBonus = &JobTask::EnemyArcheryStrengthBonus,
        .EnemyDefenceBonus = &JobTask::EnemyArcheryDefenceBonus,
    };
    // Melee splits the two: `Rigour` decides accuracy and `Strength` decides strength, for the
    // player and the enemy.
    static const AttackStyleStats melee{
        .AccuracySkill = Skill::Rigour,
        .StrengthSkill = Skill::Strength,
        .AccuracyBonus = &Item::AccuracyBonus,
        .StrengthBonus = &Item::StrengthBonus,
        .DefenceBonus = &Item::DefenceBonus,
        .EnemyAccuracyLevel = &JobTask::EnemyRigourLevel,
        .EnemyStrengthLevel = &JobTask::EnemyStrengthLevel,
        .EnemyAccuracyBonus = &JobTask::EnemyAccuracyBonus,
        .EnemyStrengthBonus = &JobTask::EnemyStrengthBonus,
        .EnemyDefenceBonus = &JobTask::EnemyDefenceBonus,
    };
    // Every style except magic and archery gets the melee table, so a new style would count as
    // melee until it is handled here.
    return style == AttackStyle::Magic ? magic : style == AttackStyle::Archery ? archery : melee;
}
