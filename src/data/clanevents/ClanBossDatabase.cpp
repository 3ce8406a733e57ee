/*
 * Holds the data of the clan bosses and adapts it for a fight. `Initialize` sorts the loaded list
 * by health and then stores pointers to its elements by boss type. A `ClanBossInfo` can produce
 * the `JobTask` for combat, with its health divided in ironman mode, as the kill requirements are.
 * The modifier look-ups build on each other, from the options to the tier to the value, and the
 * last step falls back to a default.
 */
#include "data/clanevents/ClanBossDatabase.h"

#include <algorithm>

#include "base/Log.h"

STRICT_RECORD(ClanBossModifierEntry, Tier, ModifierAmount, CreditCost)
STRICT_RECORD(ClanBossModifierOptions, Modifier, ModifierEntries)
STRICT_RECORD(PvmStatRequirement, StatType, Requirement)
TOLERANT_RECORD(ClanBossInfo, _id, BossType, BossNameLocalizationKey, DescriptionLocalizationKey,
                LongDescriptionLocalizationKey, PlayerBaseAttackSpeedMs, IronmanModeModifier, ModifierOptions,
                PvmStatRequirements, LootTable, PvmStatType, EnemyRigourLevel, EnemyStrengthLevel,
                EnemyDefenceLevel, EnemyArcheryLevel, EnemyMagicLevel, EnemyStrengthBonus, EnemyAccuracyBonus,
                EnemyArcheryAccuracyBonus, EnemyArcheryStrengthBonus, EnemyMagicAccuracyBonus,
                EnemyMagicStrengthBonus, EnemyDefenceBonus, EnemyArcheryDefenceBonus, EnemyMagicDefenceBonus,
                AmountOfTargetsToAttack, UsedAttackStyle, AttackStyleWeakness, EnemyAttackInterval,
                EnemyRespawnTime, EnemyHealth)

int ClanBossInfo::DivideInIronmanMode(int value, GameMode mode) const
{
    if (mode != GameMode::Ironman)
        return value;
    // The check for 0 prevents a division by zero. The quotient is cut to a whole number: 1000
    // with a divisor of 3 gives 333.
    return IronmanModeModifier == 0 ? 0 : int(std::int64_t(value) / IronmanModeModifier);
}

std::vector<PvmStatRequirement> ClanBossInfo::GetPvmStatRequirements(GameMode mode) const
{
    // Works on a copy. Dividing the stored rows would change the boss for other players and divide
    // them again at the next call.
    auto requirements = PvmStatRequirements;
    for (auto &row : requirements)
        row.Requirement = DivideInIronmanMode(row.Requirement, mode);
    return requirements;
}

JobTask ClanBossInfo::CombatStatsToJobTask(GameMode mode) const
{
    // Values are copied field by field, so a new combat stat of the boss has no effect in fights
    // until it is copied here too. Fields that are not assigned keep the defaults of `JobTask`.
    JobTask task;
    // This is the localization key, not a translated name.
    task.Name = BossNameLocalizationKey;
    task.Loot = LootTable;
    task.EnemyRigourLevel = EnemyRigourLevel;
    task.EnemyStrengthLevel = EnemyStrengthLevel;
    task.EnemyDefenceLevel = EnemyDefenceLevel;
    task.EnemyArcheryLevel = EnemyArcheryLevel;
    task.EnemyMagicLevel = EnemyMagicLevel;
    task.EnemyStrengthBonus = EnemyStrengthBonus;
    task.EnemyAccuracyBonus = EnemyAccuracyBonus;
    task.EnemyArcheryAccuracyBonus = EnemyArcheryAccuracyBonus;
    task.EnemyArcheryStrengthBonus = EnemyArcheryStrengthBonus;
    task.EnemyMagicAccuracyBonus = EnemyMagicAccuracyBonus;
    task.EnemyMagicStrengthBonus = EnemyMagicStrengthBonus;
    task.EnemyDefenceBonus = EnemyDefenceBonus;
    task.EnemyArcheryDefenceBonus = EnemyArcheryDefenceBonus;
    task.EnemyMagicDefenceBonus = EnemyMagicDefenceBonus;
    task.AmountOfTargetsToAttack = AmountOfTargetsToAttack;
    task.UsedAttackStyle = UsedAttackStyle;
    task.AttackStyleWeakness = AttackStyleWeakness;
    task.EnemyAttackInterval = EnemyAttackInterval;
    task.EnemyRespawnTime = EnemyRespawnTime;
    // Health is the only value here that depends on the mode; levels and bonuses are the same for
    // ironman clans.
    task.EnemyHealth = DivideInIronmanMode(EnemyHealth, mode);
    task.IsBoss = true;
    task.IsClanBoss = true;
    task.PvmStatType = PvmStatType;
    return task;
}

const ClanBossModifierOptions *ClanBossInfo::FindOptions(ClanBossModifierType type) const
{
    // The result points into this object's own list, so it must not be used after the boss data is
    // destroyed or replaced.
    const auto found = std::ranges::find(ModifierOptions, type, &ClanBossModifierOptions::Modifier);
    return found == ModifierOptions.end() ? nullptr : &*found;
}

const ClanBossModifierEntry *ClanBossInfo::FindTier(ClanBossModifierType type, int tier) const
{
    const auto *options = FindOptions(type);
    if (!options)
        return nullptr;
    // Tiers are found by their number, not by their position, so the entries may have gaps or be
    // in any order.
    const auto found = std::ranges::find(options->ModifierEntries, tier, &ClanBossModifierEntry::Tier);
    return found == options->ModifierEntries.end() ? nullptr : &*found;
}

int ClanBossInfo::GetModifierValue(ClanBossModifierType type, int tier) const
{
    constexpr int lootRolls = 3;
    // An existing tier wins even if its amount is 0. With entries for tiers 1 to 3 only, tier 0 of
    // `LootRolls` is not found and gives the default of 3 rolls.
    if (const auto *entry = FindTier(type, tier))
        return entry->ModifierAmount;
    switch (type) {
    case ClanBossModifierType::AttackSpeed:
        return PlayerBaseAttackSpeedMs;
    case ClanBossModifierType::LootRolls:
        return lootRolls;
    // `None` has no default value. It leaves the switch to reach the warning, as does a value
    // without a case.
    case ClanBossModifierType::None:
        break;
    }
    Log::Warning("Unhandled modifier type: " + EnumName(type));
    return 0;
}

void ClanBossDatabase::Initialize(std::optional<std::vector<ClanBossInfo>> &infos)
{
    if (!infos) {
        Log::Error("ClanBossDatabase: Initialize - infos is null");
        return;
    }
    // Sorting must come before the pointers are taken, because it moves the elements, and a
    // pointer taken earlier could then refer to another boss. Bosses with equal health keep their
    // loaded order.
    std::ranges::stable_sort(*infos, {}, &ClanBossInfo::EnemyHealth);
    ClanBossInfos.Clear();
    // The map holds pointers into the caller's vector, which must stay alive and must not be
    // resized or reordered while the bosses are in use.
    for (const auto &info : *infos)
        ClanBossInfos.Add(info.BossType, &info);
    Log::Info("Initialized " + std::to_string(ClanBossInfos.Size()) + " clan boss infos");
    for (const auto &info : *infos)
        Log::Info("Clan boss info: " + EnumName(info.BossType) + " - " + info.BossNameLocalizationKey +
                  " (Health: " + std::to_string(info.EnemyHealth) + ")");
}
