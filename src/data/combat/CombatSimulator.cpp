#include "data/combat/CombatSimulator.h"

#include <algorithm>
#include <chrono>
#include <limits>

#include "base/Log.h"
#include "base/NumericExtensions.h"
#include "data/combat/CombatExperience.h"
#include "data/combat/NPCCombatCalc.h"
#include "data/combat/PlayerCombatCalc.h"

using NumericExtensions::ToInt;

namespace
{
constexpr int Hours = 10, Seconds = Hours * 3600, StepMilliseconds = 10;
constexpr auto Never = std::numeric_limits<std::int64_t>::max();

/// Rounds the attack interval up to a multiple of the simulation step.
std::int64_t RoundUpInterval(const SimulatedFighter &fighter)
{
    return fighter.AttackInterval <= 0 ? Never
                                       : (std::int64_t(fighter.AttackInterval) + StepMilliseconds - 1) /
                                             StepMilliseconds * StepMilliseconds;
}

int Attack(SimulatedFighter &fighter, int maxDamage, Random &random)
{
    const int damage = std::min(fighter.Odds.Roll(random), maxDamage);
    ++(damage >= 1 ? fighter.Hits : fighter.Misses);
    fighter.Damage += damage;
    return damage;
}

/// Returns the milliseconds that both fighters wait after a kill. The simulation step of the kill is not
/// included.
int GetRespawnPause(int killTime, int respawnTime, int fightDuration)
{
    return respawnTime > 0
               ? int(std::min<std::int64_t>(std::int64_t(killTime) + respawnTime, fightDuration)) - killTime -
                     StepMilliseconds
               : 0;
}

float PerSecond(const SimulatedFighter &fighter)
{
    return float(double(fighter.Damage) / Seconds);
}

void LogRun(const SimulatedFight &fight, float experience, float expMultiplier)
{
    const auto text = [](auto number) { return std::to_string(number); };
    const auto &player = fight.Player, &enemy = fight.Enemy;
    Log::Info("Simulation time: " + text(Seconds * 1000));
    Log::Info("Damage taken: " + text(enemy.Damage) + " in " + text(Seconds) +
              ". Damage dealt: " + text(player.Damage));
    Log::Info("Successful player hits: " + text(player.Hits) + ". Unsuccessful player hits: " +
              text(player.Misses) + ". Total: " + text(player.Hits + player.Misses));
    Log::Info("Successful enemy hits: " + text(enemy.Hits) +
              ". Unsuccessful enemy hits: " + text(enemy.Misses));
    Log::Info("Experience received: " + text(experience) + " with modifier: " + text(expMultiplier));
    Log::Info("Simulation finished in : " + text(Seconds * 1000) + ". Total duration in seconds: " +
              text(Seconds) + ". Seconds lost to respawns: " + text(fight.TimeLostToRespawns));
}
} // namespace

float SimulatedFighter::HitChance() const
{
    return Hits + Misses == 0 ? 0 : float(Hits) / float(Hits + Misses) * 100;
}

void SimulatedFight::Run(int milliseconds, Random &random)
{
    const auto playerInterval = RoundUpInterval(Player), enemyInterval = RoundUpInterval(Enemy);
    std::int64_t nextPlayer = playerInterval == Never ? Never : 0;
    std::int64_t nextEnemy = enemyInterval == Never ? Never : 0;
    int health = EnemyHealth;
    // `now` does not include the time lost to respawns, so that a respawn does not shift the attacks.
    for (auto now = std::min(nextPlayer, nextEnemy); now < milliseconds - TimeLostToRespawns;
         now = std::min(nextPlayer, nextEnemy)) {
        const int timeWithRespawns = int(now) + TimeLostToRespawns;
        if (now == nextPlayer) {
            nextPlayer += playerInterval;
            health -= Attack(Player, health, random);
            if (health <= 0) {
                ++Kills;
                health = EnemyHealth;
                TimeLostToRespawns += GetRespawnPause(timeWithRespawns, RespawnTime, milliseconds);
            }
        }
        if (now == nextEnemy) { // an enemy that has just died still attacks
            nextEnemy += enemyInterval;
            Attack(Enemy, std::numeric_limits<int>::max(), random);
        }
    }
}

CombatSimulationResult CombatSimulator::RunCombatSimulation(const JobTask &task, AttackStyle npcAttackStyle,
                                                            AttackStyle npcAttackStyleWeakness,
                                                            Random &random, float expMultiplier,
                                                            std::optional<int> customPlayerAttackInterval,
                                                            const PlayerFacts &player)
{
    SimulatedFight fight{.Player = {.Odds = CombatCalc::GetPlayerOdds(task, npcAttackStyleWeakness, player),
                                    .AttackInterval = customPlayerAttackInterval.value_or(
                                        CombatCalc::GetPlayerAttackIntervalMS(player))},
                         .Enemy = {.Odds = CombatCalc::GetNpcOdds(task, npcAttackStyle, player),
                                   .AttackInterval = task.EnemyAttackInterval},
                         .EnemyHealth = task.EnemyHealth,
                         .RespawnTime = task.GetRespawnTimeMS(player)};
    fight.Run(Seconds * 1000, random);
    const float experience = PlayerCombatCalc::GetBaseExperienceForCombatHit(
        ToInt(double(fight.Player.Damage)), expMultiplier, player);
    LogRun(fight, experience, expMultiplier);
    return {.PlayerHitChance = fight.Player.HitChance(),
            .PlayerDps = PerSecond(fight.Player),
            .PlayerMaxHit = PlayerCombatCalc::GetPlayerMaxHit(random, task, npcAttackStyleWeakness, player),
            .ExpPerHour = ToInt(experience) / Hours,
            .KillsPerHour = fight.Kills / Hours,
            .EnemyHitChance = fight.Enemy.HitChance(),
            .EnemyDps = PerSecond(fight.Enemy),
            .EnemyMaxHit = NPCCombatCalc::GetNpcMaxHit(task, npcAttackStyle)};
}

CombatSimulationHitChanceResult
CombatSimulator::RunCombatSimulationForHitChances(const JobTask &task, AttackStyle npcAttackStyle,
                                                  AttackStyle npcAttackStyleWeakness, Random &random,
                                                  const PlayerFacts &player)
{
    constexpr int rounds = 1000;
    const auto begin = std::chrono::steady_clock::now();
    SimulatedFight fight{.Player = {.Odds = CombatCalc::GetPlayerOdds(task, npcAttackStyleWeakness, player)},
                         .Enemy = {.Odds = CombatCalc::GetNpcOdds(task, npcAttackStyle, player)}};
    for (int round = 0; round < rounds; ++round)
        for (auto *fighter : {&fight.Player, &fight.Enemy})
            Attack(*fighter, std::numeric_limits<int>::max(), random);
    const auto taken = std::chrono::steady_clock::now() - begin;
    Log::Info("Simulation time: " +
              std::to_string(std::chrono::duration_cast<std::chrono::milliseconds>(taken).count()) + "ms");
    return {fight.Player.HitChance(), fight.Enemy.HitChance()};
}
