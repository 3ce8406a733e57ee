#pragma once

#include <optional>

#include "data/loading/ExtendedJson.h"
#include "data/skilling/JobTask.h"

/// A step of a modifier that a clan can buy for the fight against its boss.
struct ClanBossModifierEntry {
    int Tier = 0;
    int ModifierAmount = 0;
    int CreditCost = 0;
};

struct ClanBossModifierOptions {
    ClanBossModifierType Modifier = {};
    std::vector<ClanBossModifierEntry> ModifierEntries;
};

/// Kills of a boss that a player needs before he may enter.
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
    int IronmanModeModifier = 0; ///< divides health and requirements for lone players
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
    /// The boss as a monster, for the combat rules.
    JobTask CombatStatsToJobTask(GameMode mode) const;

    /// Null when the boss does not offer it.
    const ClanBossModifierOptions *FindOptions(ClanBossModifierType type) const;
    const ClanBossModifierEntry *FindTier(ClanBossModifierType type, int tier) const;
    /// What the modifier comes to at that tier: milliseconds between the party's attacks, or rolls for loot.
    /// Without a tier it is what the boss begins with.
    int GetModifierValue(ClanBossModifierType type, int tier) const;

private:
    int ForMode(int value, GameMode mode) const;
};

/// The clan bosses, the weakest first.
namespace ClanBossDatabase
{
inline OrderedMap<ClanEventBossType, const ClanBossInfo *> ClanBossInfos;

/// Without data the bosses stay as they are.
void Initialize(std::optional<std::vector<ClanBossInfo>> &infos);
} // namespace ClanBossDatabase
