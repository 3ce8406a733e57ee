#pragma once

#include <cstdint>
#include <optional>

#include "data/combat/CombatCalc.h"

/// What ten hours of a fight come to.
struct CombatSimulationResult {
    float PlayerHitChance = 0; ///< percent, as on the next side
    float PlayerDps = 0;       ///< damage per second, with the waits for the next monster
    int PlayerMaxHit = 0;
    int ExpPerHour = 0; ///< of one attack skill
    int KillsPerHour = 0;
    float EnemyHitChance = 0;
    float EnemyDps = 0;
    int EnemyMaxHit = 0;
};

struct CombatSimulationHitChanceResult {
    float PlayerHitChance = 0;
    float EnemyHitChance = 0;
};

/// One side of a simulated fight, and how it does.
struct SimulatedFighter {
    AttackOdds Odds;
    int Interval = 0; ///< in milliseconds; without one it never attacks
    std::int64_t Damage = 0;
    int Hits = 0;
    int Misses = 0;

    float HitChance() const;
};

/// A fight that nobody has to wait for: it goes from attack to attack. Both sides strike when it begins, and
/// go on in their own rhythm, which stands still while a dead monster is away.
struct SimulatedFight {
    SimulatedFighter Player;
    SimulatedFighter Enemy;
    int EnemyHealth = 0;
    int RespawnTime = 0; ///< in milliseconds
    int Kills = 0;
    int LostToRespawns = 0; ///< milliseconds

    void Run(int milliseconds, Random &random);
};

/// Forecasts a fight by the rules that also decide it.
namespace CombatSimulator
{
/// The multiplier is on the experience. An interval stands in for that of the player's weapon.
CombatSimulationResult RunCombatSimulation(const JobTask &task, AttackStyle npcAttackStyle,
                                           AttackStyle npcAttackStyleWeakness, Random &random,
                                           float expMultiplier = 1,
                                           std::optional<int> customPlayerAttackInterval = std::nullopt,
                                           const PlayerFacts &player = PlayerFacts::Local());
/// Of a thousand attacks on each side.
CombatSimulationHitChanceResult
RunCombatSimulationForHitChances(const JobTask &task, AttackStyle npcAttackStyle,
                                 AttackStyle npcAttackStyleWeakness, Random &random,
                                 const PlayerFacts &player = PlayerFacts::Local());
} // namespace CombatSimulator
