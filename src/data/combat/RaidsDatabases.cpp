/*
 * Indexes the raid levels by LevelId and finds a level for a raid type. The index holds pointers
 * to the entries of the collection passed to Initialize, not copies, so that collection must stay
 * alive and unmoved while lookups run.
 */
#include "data/combat/RaidsDatabases.h"

#include "base/Log.h"

TOLERANT_RECORD(RaidsLevelInfo, LevelId, RaidType, GroupSizeMax, BaseEnemyAmountInBattlePhase,
                EnemyPowerScalingPercentagePerBattle, PreparationTimeSeconds,
                SubsequentPreparationTimeSeconds, BattleTimeSeconds, Enemies, Bosses, Rewards,
                RequiredBossKillsForEntry, PlunderingRaidLoot, MaxFortressHealth, MaxFortressOffencePoints,
                MaxMeleeDefencePoints, MaxArcheryDefencePoints, MaxMagicDefencePoints,
                OffencePointsLostPerAttack, PotionPointsLostPerEnemyAttack, BaseCitadelEnemyDamagePerAttack,
                CitadelEnemyAttackSpeedMs, CitadelAttackSpeedMs, CitadelDefenceCarpentryBoostModifier,
                CitadelPotionBoostModifier, CitadelOffenceArrowBoostModifier)
STRICT_RECORD(Collection<RaidsLevelInfo>, _id, Items)

void RaidsDatabases::Initialize(Collection<RaidsLevelInfo> &levelInfos)
{
    // Clearing first keeps no pointers to entries of an earlier collection when Initialize runs
    // again.
    RaidsInfos.Clear();
    for (const auto &info : levelInfos.All())
        RaidsInfos.Add(info.LevelId, &info);
    Log::Info("Loaded " + std::to_string(RaidsInfos.Size()) + " raids level entries!");
}

const RaidsLevelInfo *RaidsDatabases::TryGetRaidLevelInfoByRaidType(RaidType type)
{
    // The key is the level id, so a search by type has to scan. If several levels share a type,
    // the first in iteration order wins.
    for (const auto &[id, info] : RaidsInfos)
        if (info->RaidType == type)
            return info;
    return nullptr;
}
