#pragma once

#include <algorithm>

#include "data/combat/CombatSimulator.h"

/// Simulates a fight in steps of 10 milliseconds. This is slow but simple, so tests compare the fast
/// simulation with it.
namespace StepByStepFight
{
constexpr int TenHours = 36'000'000, Step = 10;

inline void Run(SimulatedFight &fight, Random &random)
{
    const auto attacks = [&](SimulatedFighter &fighter, int time) {
        return fighter.AttackInterval > 0 && (time - fight.TimeLostToRespawns) % fighter.AttackInterval == 0;
    };
    const auto count = [](SimulatedFighter &fighter, int damage) {
        fighter.Damage += damage;
        ++(damage >= 1 ? fighter.Hits : fighter.Misses);
    };
    int health = fight.EnemyHealth, respawnsAt = 0;
    for (int time = 0; time < TenHours; time += Step) {
        if (time < respawnsAt) {
            fight.TimeLostToRespawns += Step;
            continue;
        }
        if (attacks(fight.Player, time)) {
            const int damage = std::min(fight.Player.Odds.Roll(random), health);
            count(fight.Player, damage);
            health -= damage;
            if (health <= 0) {
                ++fight.Kills;
                health = fight.EnemyHealth;
                respawnsAt = time + fight.RespawnTime;
            }
        }
        if (attacks(fight.Enemy, time))
            count(fight.Enemy, fight.Enemy.Odds.Roll(random));
    }
}
} // namespace StepByStepFight
