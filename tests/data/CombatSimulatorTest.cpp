/*
 * Checks simulated fights in three ways: against a plain step-by-step simulation, against attack
 * counts worked out by hand, and against the known rates of a reference fight. The first two run a
 * SimulatedFight directly, which collects its counts in itself, while the forecast goes through
 * CombatSimulator with real items and settings. Seeded generators make the runs repeatable.
 */
#include "data/combat/CombatSimulator.h"

#include <gtest/gtest.h>

#include "base/Random.h"
#include "data/items/ItemDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/StepByStepFight.h"
#include "tests/data/TestPlayer.h"

using namespace SampleItems;

namespace
{
// Flattens a fight into eight numbers, two for the fight and three for each fighter, so that one
// comparison covers them together.
std::vector<std::int64_t> Counts(const SimulatedFight &fight)
{
    std::vector<std::int64_t> counts = {fight.Kills, fight.TimeLostToRespawns};
    for (const auto *fighter : {&fight.Player, &fight.Enemy})
        counts.insert(counts.end(), {fighter->Damage, fighter->Hits, fighter->Misses});
    return counts;
}

SimulatedFight MakeFight(int playerInterval, int enemyInterval, int health, int respawnTime)
{
    return {.Player = {.Odds = {.AccuracyLimit = 60, .DefenceLimit = 40, .MaximumHit = {.Damage = 9}},
                       .AttackInterval = playerInterval},
            .Enemy = {.Odds = {.AccuracyLimit = 30, .DefenceLimit = 70, .MaximumHit = {.Damage = 5}},
                      .AttackInterval = enemyInterval},
            .EnemyHealth = health,
            .RespawnTime = respawnTime};
}
} // namespace

TEST(CombatSimulatorTest, MatchesTheStepByStepSimulation)
{
    // Besides ordinary fights, the list covers the surge and the dodge, attacks of both sides at
    // the same moment, an enemy that dies from any hit, a respawn without delay, an enemy that
    // outlives the ten hours and one that never attacks.
    auto surging = MakeFight(2400, 1800, 35, 4000);
    surging.Player.Odds.MaximumHit.DarkMagic = MaximumHit::DarkMagicBoost{15, 14};
    auto dodging = MakeFight(1200, 3000, 60, 5000);
    dodging.Enemy.Odds.DodgeChance = 12;
    std::uint64_t seed = 1;
    for (const auto &fight :
         {MakeFight(2400, 3000, 60, 5000), MakeFight(2400, 2400, 1, 1000), MakeFight(600, 3000, 20, 0),
          MakeFight(2400, 3000, 1'000'000'000, 5000), MakeFight(2400, 0, 30, 7000), surging, dodging}) {
        auto fast = fight, stepped = fight;
        // Both generators start from the same seed. The counts must match exactly, so the fast
        // simulation has to use the random numbers just as the stepped one does. The increment
        // comes last, hence seed - 1 in the message.
        Random one(seed), other(seed++);
        fast.Run(StepByStepFight::TenHours, one);
        StepByStepFight::Run(stepped, other);
        EXPECT_EQ(Counts(fast), Counts(stepped)) << "fight " << seed - 1;
    }
}

TEST(CombatSimulatorTest, AttacksImmediatelyAndThenInWholeSteps)
{
    Random random(1);
    auto fight = MakeFight(2405, 3000, 1'000'000'000, 5000); // is rounded up to 2,410 ms
    fight.Run(StepByStepFight::TenHours, random);
    // Ten hours are 36,000,000 ms, which hold 14,937 whole steps of 2,410 ms, and the attack at
    // the very start is one more.
    EXPECT_EQ(fight.Player.Hits + fight.Player.Misses, 14'938);
    // 36,000,000 / 3,000 is a whole number, so an attack at the start and another at the very end
    // must not both count.
    EXPECT_EQ(fight.Enemy.Hits + fight.Enemy.Misses, 12'000);
    EXPECT_EQ(fight.Kills, 0);
}

TEST(CombatSimulatorTest, ForecastMatchesTheReferenceFight)
{
    SampleData::Load();
    auto settings = SettingsDatabase::SharedSettings();
    settings.CombatNpcWeaknessDefenceReductionPct = settings.CombatNpcWeaknessDamageBoostPct = 10;
    settings.CombatExpPerHit = 4;
    SettingsDatabase::Initialize(settings, ClientSettings());
    // Changes the shared item record directly. The sword also carries the 30 defence that a helm
    // gives in the reference fight of CombatCalcTest, so the same hit chances are expected.
    auto &sword = const_cast<Item &>(ItemDatabase::GetItem(Greatsword));
    sword.Style = AttackStyle::Slash;
    sword.AttackInterval = 2400;
    sword.AccuracyBonus = 35;
    sword.StrengthBonus = 40;
    sword.DefenceBonus = 30;
    TestPlayer player;
    player.Equipped = {Greatsword};
    player.Levels = {{Skill::Rigour, 50}, {Skill::Strength, 50}, {Skill::Defence, 40}};
    player.CombatStyles = {{AttackStyle::Slash, CombatStyle::Accurate}};
    const JobTask monster{.EnemyRigourLevel = 30,
                          .EnemyStrengthLevel = 35,
                          .EnemyDefenceLevel = 25,
                          .EnemyStrengthBonus = 12,
                          .EnemyAccuracyBonus = 10,
                          .EnemyDefenceBonus = 15,
                          .UsedAttackStyle = AttackStyle::Slash,
                          .EnemyAttackInterval = 3000,
                          .EnemyRespawnTime = 5000,
                          .EnemyHealth = 60};
    for (const int seed : {1, 2, 3}) {
        Random random{std::uint64_t(seed)};
        const auto result = CombatSimulator::RunCombatSimulation(
            monster, AttackStyle::Slash, AttackStyle::Slash, random, 1, std::nullopt, player);
        EXPECT_NEAR(result.PlayerHitChance, 86.1, 1.5);
        EXPECT_EQ(result.PlayerMaxHit, 9);
        // The rates include the waiting for respawns: about 89.5 kills of 60 health per hour are
        // 5,370 damage, or 1.5 per second. At 4 experience each that makes roughly 21,500, so
        // health experience is not part of the figure.
        EXPECT_NEAR(result.PlayerDps, 1.5, 0.04);
        EXPECT_NEAR(result.KillsPerHour, 89.5, 2.5);
        EXPECT_NEAR(result.ExpPerHour, 21'640, 560);
        EXPECT_NEAR(result.EnemyHitChance, 21.7, 2);
        EXPECT_EQ(result.EnemyMaxHit, 5);
        EXPECT_NEAR(result.EnemyDps, 0.19, 0.02);
    }
    // Reloads the game data, so that the changed sword and settings do not reach other tests.
    SampleData::Load();
}

TEST(CombatSimulatorTest, NeverAttacksWithoutAnInterval)
{
    Random random(1);
    auto fight = MakeFight(0, -5, 10, 5000);
    fight.Run(StepByStepFight::TenHours, random);
    // Neither zero nor a negative interval may cause an endless loop or an attack, so the eight
    // counts stay 0, and so does the hit chance, which has no attacks to divide by.
    EXPECT_EQ(Counts(fight), std::vector<std::int64_t>(8));
    EXPECT_EQ(fight.Player.HitChance(), 0);
}
