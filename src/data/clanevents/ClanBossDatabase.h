#pragma once

#include <optional>

#include "data/loading/ExtendedJson.h"
#include "data/skilling/JobTask.h"

/// A tier of a modifier that a clan can buy for a boss fight, such as faster attacks.
struct ClanBossModifierEntry {
    int Tier = 0;
    int ModifierAmount = 0;
    int CreditCost = 0;
};

struct ClanBossModifierOptions {
    ClanBossModifierType Modifier = {};
    std::vector<ClanBossModifierEntry> ModifierEntries;
};

/// The number of boss kills that a player needs to join the fight.
struct PvmStatRequirement {
    PvmStatType StatType = {};
    int Requirement = 0;
};

/// A boss that a clan fights together.
struct ClanBossInfo {
    ObjectId _id;
    ClanEventBossType BossType = {};
    std::string BossNameLocalizationKey;
    std::string DescriptionLocalizationKey;
    std::string LongDescriptionLocalizationKey;
    int PlayerBaseAttackSpeedMs = 0;
    int IronmanModeModifier = 0; ///< divisor for health and requirements in ironman mode; 0 sets them to 0
    std::vector<ClanBossModifierOptions> ModifierOptions;
    std::vector<PvmStatRequirement> PvmStatRequirements;
    std::vector<EnemyLoot> LootTable;
    ::PvmStatType PvmStatType = {};
    int EnemyRigourLevel = 0;
    int EnemyStrengthLevel = 0;
    int EnemyDefenceLevel = 0;
    int EnemyArcheryLevel = 0;
    int EnemyMagicLevel = 0;
    int EnemyStrengthBonus = 0;
    int EnemyAccuracyBonus = 0;
    int EnemyArcheryAccuracyBonus = 0;
    int EnemyArcheryStrengthBonus = 0;
    int EnemyMagicAccuracyBonus = 0;
    int EnemyMagicStrengthBonus = 0;
    int EnemyDefenceBonus = 0;
    int EnemyArcheryDefenceBonus = 0;
    int EnemyMagicDefenceBonus = 0;
    int AmountOfTargetsToAttack = 0;
    AttackStyle UsedAttackStyle = {};
    AttackStyle AttackStyleWeakness = {};
    int EnemyAttackInterval = 0;
    int EnemyRespawnTime = 0;
    int EnemyHealth = 0;

    std::vector<PvmStatRequirement> GetPvmStatRequirements(GameMode mode) const;
    /// Converts the boss to a `JobTask`, the type that the combat rules use for monsters.
    JobTask CombatStatsToJobTask(GameMode mode) const;

    /// Returns `nullptr` if the boss does not offer the modifier.
    const ClanBossModifierOptions *FindOptions(ClanBossModifierType type) const;
    const ClanBossModifierEntry *FindTier(ClanBossModifierType type, int tier) const;
    /// The value of a modifier at the given tier: milliseconds between the players' attacks for
    /// `AttackSpeed`, the number of rolls for `LootRolls`. Returns the boss's default value if there is no
    /// such tier.
    int GetModifierValue(ClanBossModifierType type, int tier) const;

private:
    int DivideInIronmanMode(int value, GameMode mode) const;
};

/// All clan bosses, sorted by health.
namespace ClanBossDatabase
{
inline OrderedMap<ClanEventBossType, const ClanBossInfo *> ClanBossInfos;

/// Logs an error and keeps the current bosses if there is no data.
void Initialize(std::optional<std::vector<ClanBossInfo>> &infos);
} // namespace ClanBossDatabase
