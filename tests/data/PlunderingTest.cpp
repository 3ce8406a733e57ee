#include "data/skilling/Plundering.h"

#include <gtest/gtest.h>

#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

using namespace SampleItems;
using Plundering::CalculatePlunderingTaskSuccessChance;

class PlunderingTest : public testing::Test
{
protected:
    void SetUp() override { SampleData::Load(); }

    TestPlayer player;
};

TEST_F(PlunderingTest, SkillsRaiseTheSuccessRateUpToOneHundredPercent)
{
    struct Case {
        int base;
        std::vector<SkillAdvantage> advantages;
        int clanBonus;
        float chance;
    };
    player.Levels = {{Skill::Agility, 20}, {Skill::Archery, 70}};
    const auto levelOf = [this](Skill skill) { return player.GetLevel(skill); };
    for (const auto &[base, advantages, clanBonus, chance] :
         {Case{40, {{Skill::Agility, 20}, {Skill::Archery, 140}}, 0, 85},
          Case{35, {{Skill::Agility, 80}, {Skill::Archery, 60}}, 5, 80.625f},
          Case{55, {{Skill::Agility, 0}}, 0, 100}, Case{55, {}, 5, 60},
          Case{90, {{Skill::Magic, 10}}, 15, 100}})
        EXPECT_EQ(
            CalculatePlunderingTaskSuccessChance(
                {.SkillAdvantages = advantages, .BaseSuccessChancePercentage = base}, levelOf, clanBonus),
            chance);

    const JobTask task{.BaseSuccessChancePercentage = 50};
    player.ClanUpgrades = {UpgradeType::clan_upgrade_group_effort};
    EXPECT_EQ(CalculatePlunderingTaskSuccessChance(task, player), 55);
}

TEST_F(PlunderingTest, CountsLootThatNeedsANewSlot)
{
    player.Items = {{Ore, 1}};
    EXPECT_EQ(Plundering::CountLootWithoutSlot({.PlunderingLoot = {{.ItemId = Gold},
                                                                   {.ItemId = EnemyLoot::Nothing},
                                                                   {.ItemId = Ore},
                                                                   {.ItemId = Tin, .ItemAmountMin = 1},
                                                                   {.ItemId = Tin, .ItemAmountMin = 5},
                                                                   {.ItemId = Coal}}},
                                               player),
              2);
}
