#include <gtest/gtest.h>

#include "data/items/ItemDatabase.h"
#include "data/raids/CitadelFortress.h"
#include "data/raids/RaidActivities.h"
#include "data/raids/RaidFighting.h"
#include "data/raids/RaidNodes.h"
#include "data/raids/RaidVault.h"
#include "data/settings/SettingsDatabase.h"
#include "server/SampleData.h"
#include "tests/LogLines.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

using namespace SampleItems;
using enum RaidPhase;
using enum RaidCitadelEnemyType;
using ItemDatabase::GetItem;

namespace
{
constexpr int Might = 728, Hawk = 732, PaleGemstone = 225, AmberGemstone = 226;

class RaidRulesTest : public testing::Test
{
protected:
    static void SetUpTestSuite() { SampleData::Load(); }

    RaidsLevelInfo citadel{.MaxFortressHealth = 1000,
                           .MaxFortressOffencePoints = 500,
                           .MaxMeleeDefencePoints = 300,
                           .MaxArcheryDefencePoints = 300,
                           .MaxMagicDefencePoints = 300,
                           .OffencePointsLostPerAttack = -5,
                           .PotionPointsLostPerEnemyAttack = 4,
                           .BaseCitadelEnemyDamagePerAttack = 5,
                           .CitadelDefenceCarpentryBoostModifier = 2,
                           .CitadelPotionBoostModifier = 2,
                           .CitadelOffenceArrowBoostModifier = 10};
};
} // namespace

TEST_F(RaidRulesTest, CountPhasesByType)
{
    RaidNodes nodes({InitialPreparation, Battle, SubsequentPreparation, Battle, SubsequentPreparation, Battle,
                     Boss, End});
    EXPECT_EQ(nodes.GetCurrentPhaseNumber(SubsequentPreparation), 1);
    for (int i = 0; i < 4; ++i)
        nodes.Advance();
    EXPECT_EQ(nodes.GetCurrentPhaseNumber(SubsequentPreparation), 3);
    EXPECT_EQ(nodes.GetCurrentPhaseNumber(Battle), 3);
    EXPECT_EQ(nodes.GetPhaseCount(Battle), 3);
    RaidsLevelInfo level;
    level.EnemyPowerScalingPercentagePerBattle = 8;
    EXPECT_EQ(nodes.GetEnemyOffensiveStatsBoostPercentage(level), 16);
    nodes.Advance();
    nodes.Advance();
    EXPECT_EQ(nodes.GetCurrentPhase(), Boss);
    EXPECT_EQ(nodes.GetEnemyOffensiveStatsBoostPercentage(level), 0);
    EXPECT_EQ(nodes.GetNextPhase(), End);
    nodes.Advance();
    EXPECT_EQ(nodes.GetNextPhase(), None);
    EXPECT_EQ(RaidNodes().GetCurrentPhase(), None) << "without a raid";
}

TEST_F(RaidRulesTest, RecoveryNeverLowersHealth)
{
    auto settings = SettingsDatabase::SharedSettings();
    const auto recover = [&](int percentage, int health, int maximum) {
        settings.RaidHealthPercentageToRecoverToAfterBattle = percentage;
        SettingsDatabase::Initialize(settings, std::nullopt);
        return RaidFighting::RecoverHealth(health, maximum);
    };
    EXPECT_EQ(recover(70, 3, 90), 63);
    EXPECT_EQ(recover(53, 53, 100), 53) << "which single precision holds for less";
    EXPECT_EQ(recover(50, 6, 10), 6);
    EXPECT_EQ(recover(50, 0, 0), 0);
    SampleData::Load();
}

TEST_F(RaidRulesTest, StrengthenEnemiesAndVaryTheirAttackIntervals)
{
    JobTask enemy{.EnemyRigourLevel = 30, .EnemyDefenceLevel = 30, .EnemyAttackInterval = 2000};
    EXPECT_EQ(RaidFighting::RaiseOffensiveLevels(enemy, 5).EnemyRigourLevel, 31);
    EXPECT_EQ(RaidFighting::RaiseOffensiveLevels(enemy, 5).EnemyDefenceLevel, 30);
    JobTask slower = enemy, slowest = enemy;
    slower.EnemyAttackInterval = 3000;
    slowest.EnemyAttackInterval = 4000;
    EXPECT_EQ(RaidFighting::GetAttackIntervals({&enemy, &slower, &slowest}), (std::vector{2000, 2100, 2250}));
    EXPECT_TRUE(RaidFighting::GetAttackIntervals({}).empty());
}

TEST_F(RaidRulesTest, VaultKeepsTheOrderInWhichItemsWereAdded)
{
    RaidVault vault(RaidType::ReckoningOfTheGods, 3);
    EXPECT_EQ(vault.AmountOf(Pickaxe), 2);
    EXPECT_EQ(vault.AmountOf(Coal), 100'000);
    EXPECT_EQ(RaidVault(RaidType::ReckoningOfTheGods, 1).AmountOf(Pickaxe), 1);
    EXPECT_TRUE(RaidVault(RaidType::GuardiansOfTheCitadel, 3).Items().empty());
    vault.AddItem(Ore, 2);
    vault.RemoveItem(Pickaxe, 5);
    vault.AddItem(Pickaxe, 1);
    EXPECT_EQ(vault.Items().back(), (ItemChange{Pickaxe, 1}));
    vault.RemoveItem(Tin, 1);
    const LogLines log;
    vault.AddItem(-1, 1);
    EXPECT_FALSE(vault.HasItem(-1, 1));
}

TEST_F(RaidRulesTest, CraftedItemsStrengthenTheFortress)
{
    CitadelFortress fortress(citadel, {6, 4, 2});
    EXPECT_EQ(fortress.Health(), 250);
    EXPECT_EQ(fortress.TryToConsumeItem(GetItem(Plank), 3), 21);
    EXPECT_EQ(fortress.TryToConsumeItem(GetItem(Arrow), 3), 7);
    EXPECT_EQ(fortress.TryToConsumeItem(GetItem(Might), 3), 154);
    EXPECT_EQ(fortress.TryToConsumeItem(GetItem(HasteDraught), 3), 95) << "counts, but adds no defence";
    EXPECT_EQ(fortress.TryToConsumeItem(GetItem(Ore), 3), std::nullopt);
    EXPECT_EQ(fortress.Health(), 271);
    EXPECT_EQ(fortress.Offence(), 7);
    EXPECT_EQ(fortress.DefenceAgainst(Melee), 154);
    EXPECT_EQ(fortress.DefenceAgainst(Archery), 0);

    EXPECT_EQ(fortress.CalculateEnemyDamage(Melee), 10);
    EXPECT_EQ(fortress.CalculateTotalEnemyDamage(), 10 + 20 + 10);
    fortress.TakeEnemyAttack();
    EXPECT_EQ(fortress.Health(), 231);
    EXPECT_EQ(fortress.DefenceAgainst(Melee), 130);
    fortress.AttackEnemies(Magic, 5);
    EXPECT_EQ(fortress.EnemiesLeft(Magic), 0);
    EXPECT_EQ(fortress.Offence(), 2);

    citadel.CitadelPotionBoostModifier = 1;
    Item draught = GetItem(Hawk);
    draught.BaseValue = 200;
    EXPECT_EQ(fortress.TryToConsumeItem(draught, 1), 207);
}

TEST_F(RaidRulesTest, OfferOneDraughtAgainstEachTypeOfEnemy)
{
    CitadelFortress fortress(citadel, {});
    const auto choices = RaidActivity::GetTaskChoices(TaskType::Brewing);
    EXPECT_EQ(choices.size(), CitadelFortress::EnemyTypes.size());
    for (const auto *choice : choices)
        fortress.TryToConsumeItem(*choice->GetProduct(), 1);
    for (const auto type : CitadelFortress::EnemyTypes)
        EXPECT_GT(fortress.DefenceAgainst(type), 0);
}

TEST_F(RaidRulesTest, MoreOffenceKillsMoreEnemies)
{
    citadel.MaxFortressOffencePoints = 100;
    CitadelFortress fortress(citadel, {});
    Item arrow = GetItem(Arrow);
    arrow.ArcheryStrengthBonus = 0;
    EXPECT_EQ(fortress.TryToConsumeItem(arrow, 1), 0);
    EXPECT_EQ(fortress.GetEnemiesKilledPerHit(), 1);
    citadel.CitadelOffenceArrowBoostModifier = 12;
    arrow.ArcheryStrengthBonus = 1;
    fortress.TryToConsumeItem(arrow, 1);
    ASSERT_EQ(fortress.GetFortressOffencePercentage(), 12);
    EXPECT_EQ(fortress.GetEnemiesKilledPerHit(), 6);
    citadel.MaxFortressOffencePoints = 0;
    EXPECT_EQ(fortress.GetFortressOffencePercentage(), 0);
}

TEST_F(RaidRulesTest, RefineWeaponsOrReturnTheReason)
{
    TestPlayer player;
    player.Levels = {{Skill::Crafting, 10}, {Skill::Rigour, 10}};
    const auto refine = [&](int gemstone, const Item *weapon) {
        const RaidRefinement refinement(GetItem(gemstone), weapon, player);
        return refinement.Result ? refinement.Result->Name : refinement.ErrorKey;
    };
    EXPECT_EQ(refine(PaleGemstone, &GetItem(Spear)), "refined_bronze_spear");
    EXPECT_EQ(refine(PaleGemstone, nullptr), "raid_need_equipped_weapon_to_refine");
    EXPECT_EQ(refine(PaleGemstone, &GetItem(Helm)), "raid_weapon_cant_refine");
    EXPECT_EQ(refine(PaleGemstone, &GetItem(RefinedSpear)), "raid_weapon_craft_incorrect_gemstone");
    EXPECT_EQ(refine(AmberGemstone, &GetItem(Spear)), "missing_level_requirements");
    player.Levels[Skill::Rigour] = 9;
    EXPECT_EQ(refine(PaleGemstone, &GetItem(Spear)), "raid_unable_to_equip_item_after_craft");
    const LogLines log;
    EXPECT_EQ(refine(Ore, &GetItem(Spear)), "");
}

TEST_F(RaidRulesTest, GiveAQuarterOfTheExperience)
{
    const auto *copper = RaidActivity::FindTask(TaskType::Mining, 0);
    const RaidExperience mining(TaskType::Mining, copper), plundering(TaskType::Plundering, nullptr);
    EXPECT_EQ(std::pair(mining.Skill, mining.Experience), std::pair(Skill::Mining, 2.75f));
    EXPECT_EQ(std::pair(plundering.Skill, plundering.Experience), std::pair(Skill::Plundering, 25.0f));
    EXPECT_EQ(RaidExperience(TaskType::Smelting, copper).Skill, Skill::Smithing);
    for (const auto *choice : RaidActivity::GetTaskChoices(TaskType::Smelting))
        EXPECT_EQ(choice->Skill, Skill::Smithing) << choice->Name;
    EXPECT_FALSE(RaidActivity::Find(RaidType::ReckoningOfTheGods, TaskType::Brewing));
}

TEST_F(RaidRulesTest, LogWrongWeightsOfRewards)
{
    const auto rewards = [](float first, float second) {
        RaidsLevelInfo level;
        level.Rewards = {{.ItemId = Ore, .Weight = first}, {.ItemId = Tin, .Weight = second}};
        return level;
    };
    EXPECT_FALSE(rewards(60, 40).LootsWeighedIncorrectly());
    const LogLines log;
    EXPECT_TRUE(rewards(60, 30).LootsWeighedIncorrectly());
    EXPECT_EQ(log.Count("Rewards has a loot weight sum of 90!"), 1);
}
