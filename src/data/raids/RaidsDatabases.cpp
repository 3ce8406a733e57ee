/*
 * Indexes the raid levels of the loaded game data by their ids and looks them up by raid type.
 * Initialize fills the shared map, so it has to run before a lookup can find anything. The records
 * themselves stay in the collection.
 */
#include "data/raids/RaidsDatabases.h"

#include "base/Log.h"
#include "base/NumberFormat.h"
#include "data/combat/WeightedItemLoot.h"

TOLERANT_RECORD(RaidsLevelInfo, LevelId, RaidType, GroupSizeMax, BaseEnemyAmountInBattlePhase,
                EnemyPowerScalingPercentagePerBattle, PreparationTimeSeconds,
                SubsequentPreparationTimeSeconds, BattleTimeSeconds, Enemies, Bosses, Rewards,
                RequiredBossKillsForEntry, PlunderingRaidLoot, MaxFortressHealth, MaxFortressOffencePoints,
                MaxMeleeDefencePoints, MaxArcheryDefencePoints, MaxMagicDefencePoints,
                OffencePointsLostPerAttack, PotionPointsLostPerEnemyAttack, BaseCitadelEnemyDamagePerAttack,
                CitadelEnemyAttackSpeedMs, CitadelAttackSpeedMs, CitadelDefenceCarpentryBoostModifier,
                CitadelPotionBoostModifier, CitadelOffenceArrowBoostModifier)
STRICT_RECORD(Collection<RaidsLevelInfo>, _id, Items)

float RaidsLevelInfo::GetLootWeightSum() const
{
    // The sum is returned even after the error is logged, so LootsWeighedIncorrectly can compare
    // it again.
    const float sum = WeightedItemLoot::SumOfWeights(Rewards);
    if (sum != 100)
        Log::Error("Rewards has a loot weight sum of " + NumberFormat::Invariant(sum) + "!");
    return sum;
}

void RaidsDatabases::Initialize(Collection<RaidsLevelInfo> &levelInfos)
{
    // Clearing first drops the pointers of an earlier load.
    RaidsInfos.Clear();
    // The map stores the addresses of the collection's entries, not copies. The collection must
    // therefore outlive the map's use and must not move its entries.
    for (const auto &info : levelInfos.All())
        RaidsInfos.Add(info.LevelId, &info);
    Log::Info("Loaded " + std::to_string(RaidsInfos.Size()) + " raids level entries!");
}

const RaidsLevelInfo *RaidsDatabases::TryGetRaidLevelInfoByRaidType(RaidType type)
{
    // The map's key is the level id, so a search by type has to walk the entries. Callers must
    // check for null.
    for (const auto &[id, info] : RaidsInfos)
        if (info->RaidType == type)
            return info;
    return nullptr;
}
