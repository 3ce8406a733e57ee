#include "data/skilling/TaskStatistics.h"

#include <gtest/gtest.h>

#include "base/Random.h"
#include "data/skilling/SkillManager.h"
#include "data/skilling/TaskDatabase.h"
#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

using namespace SampleItems;
using enum TaskType;

class TaskStatisticsTest : public testing::Test
{
protected:
    void SetUp() override { SampleData::Load(); }

    TaskStatistics Of(const JobTask &task, double experience = 0, float consumable = 0)
    {
        return TaskStatistics::Of(task, experience, consumable, random, player);
    }
    TaskStatistics Of(TaskType type, int taskId) { return Of(TaskDatabase::GetTask(type, taskId)); }

    TestPlayer player;
    Random random{7};
};

TEST_F(TaskStatisticsTest, ForecastsTheYieldPerHour)
{
    const auto copper = Of(Mining, 0);
    EXPECT_EQ(copper.ExperiencePerHour, 9900);
    EXPECT_EQ(copper.ItemsPerHour, 900);
    EXPECT_EQ(copper.GoldPerHour, 5400);
    EXPECT_EQ(copper.GoldInMaterialsPerHour, std::nullopt);
    EXPECT_EQ(copper.SecondsUntilOutOfMaterials, std::nullopt);
    EXPECT_EQ(copper.SecondsUntilNextLevel, 27) << "75 points at 2.75 a second";

    player.Items = {{Ore, 100}, {Tin, 100}};
    const auto bronze = Of(Smelting, 0);
    EXPECT_EQ(bronze.ExperiencePerHour, 14'392);
    EXPECT_EQ(bronze.ItemsPerHour, 1028);
    EXPECT_EQ(bronze.GoldPerHour, 19'532);
    EXPECT_EQ(bronze.GoldInMaterialsPerHour, 13'364);
    EXPECT_NEAR(*bronze.SecondsUntilOutOfMaterials, 350.2, 0.1);
}

TEST_F(TaskStatisticsTest, IncludesUpgradesAndEquipment)
{
    player.Upgrades = {{UpgradeType::upgrade_woodcutting_boost, 2}, // 10 % more items
                       {UpgradeType::upgrade_upgraded_lumberjack, 1},
                       {UpgradeType::upgrade_smelting_cost, 2}, // 10 % of the cycles use no materials
                       {UpgradeType::upgrade_delicate_manufacturing, 1}};
    player.Equipped = {740, 743}; // a chance of 10 % each for coal and planks
    const auto spruce = Of(Woodcutting, 0);
    EXPECT_EQ(spruce.ItemsPerHour, 990);
    EXPECT_EQ(spruce.ExperiencePerHour, 922 * 12);
    EXPECT_EQ(spruce.GoldPerHour, 990 * 9 + 99 * 26) << "with planks on the side";

    const auto silver = Of(Mining, 4); // requires a higher level than coal, unlike copper
    const auto perHour = *silver.ItemsPerHour;
    EXPECT_EQ(silver.GoldPerHour, perHour * ItemDatabase::GetItem(74).BaseValue +
                                      perHour / 10 * ItemDatabase::GetItem(Coal).BaseValue);
    EXPECT_NEAR(silver.ExperiencePerHour, double(perHour) * (40 + 1.9), 0.1);
    EXPECT_EQ(Of(Mining, 0).ExperiencePerHour, 9900);

    player.Items = {{Ore, 100}, {Tin, 100}};
    EXPECT_NEAR(*Of(Smelting, 0).SecondsUntilOutOfMaterials, 385.2, 0.1);
    const auto gloves = Of(Crafting, 5);
    EXPECT_EQ(gloves.GoldInMaterialsPerHour, 750 * 4 * 16);
    EXPECT_EQ(Of({.Skill = Skill::Crafting,
                  .BaseTime = 36'000,
                  .ItemReward = Arrow,
                  .ItemAmount = 5,
                  .Costs = {{SpruceLog, 1}}})
                  .ItemsPerHour,
              550);
}

TEST_F(TaskStatisticsTest, CountsOnlySuccessfulPlundering)
{
    player.Levels[Skill::Agility] = 1;
    const auto toll = Of(Plundering, 0);
    EXPECT_EQ(toll.ItemsPerHour, std::nullopt);
    EXPECT_NEAR(toll.ExperiencePerHour, 450 * 26 * 0.56125, 0.1) << "failed attempts give no experience";
    EXPECT_EQ(toll.SecondsUntilNextLevel, 41) << "75 points at 1.824 a second";
    EXPECT_NEAR(double(toll.GoldPerHour), 11'700, 450);
    EXPECT_EQ(Of({.Skill = Skill::Plundering, .BaseTime = 8000}).GoldPerHour, 0);
}

TEST_F(TaskStatisticsTest, ReturnsTheExperienceWithoutTheAdBoost)
{
    player.AdBoost = true; // 25 % more
    const auto copper = Of(TaskDatabase::GetTask(Mining, 0), 0, 10);
    EXPECT_NEAR(copper.ExperiencePerHour, 900 * 15.2, 0.1) << "13.8, raised by the consumable";
    EXPECT_NEAR(*copper.ExperiencePerHourWithoutAds, 900 * 12.1, 0.1);
}

TEST_F(TaskStatisticsTest, OmitsValuesThatCannotBeForecast)
{
    const double highest = SkillManager::GetExperienceForLevel(9999);
    EXPECT_EQ(Of(TaskDatabase::GetTask(Mining, 0), highest).SecondsUntilNextLevel, std::nullopt);
    EXPECT_EQ(Of({.Skill = Skill::Mining, .BaseTime = 4000}).SecondsUntilNextLevel, std::nullopt);
    const JobTask slow{.Skill = Skill::Mining, .BaseTime = 4e6, .ExpReward = 1, .Costs = {{Ore, 1}}};
    EXPECT_EQ(Of(slow).SecondsUntilNextLevel, std::nullopt);
    EXPECT_EQ(Of(slow).SecondsUntilOutOfMaterials, std::nullopt);
    EXPECT_EQ(Of({.BaseTime = 4000, .Costs = {{Ore, 0}}}).SecondsUntilOutOfMaterials, std::nullopt);
}
