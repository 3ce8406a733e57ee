#pragma once

#include <cstdint>

#include "data/loading/Collection.h"
#include "data/skilling/JobTask.h"

/// A difficulty level of a raid.
struct RaidsLevelInfo {
    std::string LevelId; ///< also the translation key of its name
    ::RaidType RaidType = {};
    std::uint8_t GroupSizeMax = 0;
    std::uint8_t BaseEnemyAmountInBattlePhase = 0;
    int EnemyPowerScalingPercentagePerBattle = 0;
    int PreparationTimeSeconds = 0;
    int SubsequentPreparationTimeSeconds = 0;
    int BattleTimeSeconds = 0;
    std::vector<JobTask> Enemies; ///< identified by their task ids
    std::vector<JobTask> Bosses;
    std::vector<EnemyLoot> Rewards;
    int RequiredBossKillsForEntry = 0;
    std::vector<EnemyLoot> PlunderingRaidLoot;

    // Only for the citadel raid
    int MaxFortressHealth = 0;
    int MaxFortressOffencePoints = 0;
    int MaxMeleeDefencePoints = 0;
    int MaxArcheryDefencePoints = 0;
    int MaxMagicDefencePoints = 0;
    int OffencePointsLostPerAttack = 0;
    int PotionPointsLostPerEnemyAttack = 0;
    int BaseCitadelEnemyDamagePerAttack = 0;
    int CitadelEnemyAttackSpeedMs = 0;
    int CitadelAttackSpeedMs = 0;
    int CitadelDefenceCarpentryBoostModifier = 0;
    int CitadelPotionBoostModifier = 0;
    int CitadelOffenceArrowBoostModifier = 0;

    /// The sum of the rewards' weights. Logs an error if it is not 100. Currently unused.
    float GetLootWeightSum() const;

    // True if the weights of the rewards do not add up to 100. Currently unused.
    bool LootsWeighedIncorrectly() const { return GetLootWeightSum() != 100; }
};

/// The information about each difficulty level of the raids, by `LevelId`, in the order of the game data.
namespace RaidsDatabases
{
inline OrderedMap<std::string, const RaidsLevelInfo *> RaidsInfos;

void Initialize(Collection<RaidsLevelInfo> &levelInfos);
/// The first difficulty level of the raid; `nullptr` if the game data does not contain the raid.
const RaidsLevelInfo *TryGetRaidLevelInfoByRaidType(RaidType type);
} // namespace RaidsDatabases
