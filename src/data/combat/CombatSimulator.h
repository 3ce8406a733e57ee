#pragma once

#include <cstdint>
#include <optional>

#include "data/combat/CombatCalc.h"

/// The result of a fight that is simulated for ten hours.
struct CombatSimulationResult {
    float PlayerHitChance = 0; ///< percent
    float PlayerDps = 0;       ///< damage per second, including the time in which the enemy respawns
    int PlayerMaxHit = 0;
    int ExpPerHour = 0; ///< in each combat skill that the player trains
    int KillsPerHour = 0;
    float EnemyHitChance = 0;
    float EnemyDps = 0;
    int EnemyMaxHit = 0;
};

struct CombatSimulationHitChanceResult {
    float PlayerHitChance = 0;
    float EnemyHitChance = 0;
};

/// One side of a simulated fight, with its results so far.
struct SimulatedFighter {
    AttackOdds Odds;
    int AttackInterval = 0; ///< milliseconds; 0 for a fighter that never attacks
    std::int64_t Damage = 0;
    int Hits = 0;
    int Misses = 0;

    float HitChance() const;
};

/// Simulates a fight by jumping from attack to attack. Both sides attack at the start and then at their own
/// intervals. Both timers are paused while the enemy respawns.
struct SimulatedFight {
    SimulatedFighter Player;
    SimulatedFighter Enemy;
    int EnemyHealth = 0;
    int RespawnTime = 0; ///< milliseconds
    int Kills = 0;
    int TimeLostToRespawns = 0; ///< milliseconds

    void Run(int milliseconds, Random &random);
};

/// Forecasts fights with the combat rules of the server.
namespace CombatSimulator
{
/// `expMultiplier` scales the experience. `customPlayerAttackInterval` replaces the attack interval of the
/// player's weapon, in milliseconds.
CombatSimulationResult RunCombatSimulation(const JobTask &task, AttackStyle npcAttackStyle,
                                           AttackStyle npcAttackStyleWeakness, Random &random,
                                           float expMultiplier = 1,
                                           std::optional<int> customPlayerAttackInterval = std::nullopt,
                                           const PlayerFacts &player = PlayerFacts::Local());
/// Simulates 1,000 attacks for each side.
CombatSimulationHitChanceResult
RunCombatSimulationForHitChances(const JobTask &task, AttackStyle npcAttackStyle,
                                 AttackStyle npcAttackStyleWeakness, Random &random,
                                 const PlayerFacts &player = PlayerFacts::Local());
} // namespace CombatSimulator
