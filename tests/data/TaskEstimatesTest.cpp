#include "data/skilling/TaskEstimates.h"

#include <gtest/gtest.h>

#include "base/Random.h"
#include "data/quests/QuestDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

using namespace SampleItems;

class TaskEstimatesTest : public testing::Test
{
protected:
    void SetUp() override { SampleData::Load(); }

    int Completions(const JobTask &task) const
    {
        return TaskEstimates::GetMaximumCompletionsAfterCostChecks(
            task, TaskEstimates::GetTaskCostItems(task), player);
    }

    TestPlayer player;
};

TEST_F(TaskEstimatesTest, TheScarcestMaterialLimitsCompletions)
{
    player.Items = {{SpruceLog, 95}, {Gold, 800}};
    player.Upgrades[UpgradeType::upgrade_plank_cost] = 2; // planks cost 20 % less gold
    EXPECT_EQ(Completions({.Costs = {{SpruceLog, 10}, {RawFish, 0}}}), 9);
    EXPECT_EQ(Completions({.Costs = {{SpruceLog, 10}, {Gold, 100}}}), 8);
    EXPECT_EQ(Completions({.Skill = Skill::Carpentry, .Costs = {{Gold, 100}}}), 10);
    player.Items[Gold] = -500;
    EXPECT_EQ(Completions({.Costs = {{Gold, 100}}}), 0);
}

TEST_F(TaskEstimatesTest, ForecastsWhenMaterialsRunOut)
{
    const auto seconds = [&](float baseTime, int amount) {
        return TaskEstimates::GetSecondsUntilOutOfMaterials(
            {.BaseTime = baseTime, .Costs = {{SpruceLog, amount}}}, player);
    };
    EXPECT_EQ(seconds(7000, 1), 0);
    player.Items[SpruceLog] = 514; // the number of whole completions in one hour
    EXPECT_EQ(seconds(7000, 1), 3600);
    EXPECT_EQ(seconds(7000, 0), std::nullopt);
    EXPECT_EQ(seconds(3'700'000, 1), std::nullopt);
    EXPECT_EQ(seconds(0, 1), std::nullopt);
}

TEST_F(TaskEstimatesTest, UpgradesAddOfflineHours)
{
    const int usual = TaskEstimates::GetOfflineHours(player);
    EXPECT_EQ(usual, SettingsDatabase::SharedSettings().BaseOfflineProgressCapHours +
                         SettingsDatabase::SharedSettings().OfflineHoursFromPremium);
    player.Upgrades[UpgradeType::upgrade_offline_progression] = 3;
    EXPECT_EQ(TaskEstimates::GetOfflineHours(player), usual + 3);
}

TEST_F(TaskEstimatesTest, FailedAttemptsLowerTheGoldPerHour)
{
    Random random(7);
    const auto perHour = [&](const std::vector<EnemyLoot> &table, int completions, float success) {
        return TaskEstimates::CalculateEstimatedGoldPerHourFromLoot(table, random, completions, success);
    };
    const EnemyLoot fish{.ItemId = RawFish, .ItemAmountMin = 125, .ItemAmountMax = 125, .Weight = 50};
    const EnemyLoot nothing{.ItemId = EnemyLoot::Nothing, .Weight = 50};
    EXPECT_EQ(perHour({fish}, 300, 100), 300'000);
    EXPECT_NEAR(perHour({fish, nothing}, 1, 50), 250, 5);
    EXPECT_EQ(perHour({nothing}, 300, 100), 0);
    EXPECT_EQ(perHour({}, 300, 100), 0);
    EXPECT_EQ(perHour({{.ItemId = RawFish, .ItemAmountMin = 1, .Weight = -1}}, 300, 100), 0);
    EXPECT_EQ(perHour({{.ItemId = RawFish, .ItemAmountMin = 2'000'000'000, .Weight = 1}}, 300, 100),
              2147483647);
}

TEST_F(TaskEstimatesTest, ChecksTheMaterialsForAQuest)
{
    QuestEntryInfo quest{.Skill = Skill::Carpentry};
    EXPECT_TRUE(QuestDatabase::HaveResourcesToCompleteQuest(quest, 3, player)) << "it names no task";
    quest.IncrementCompletionsOnTaskIdCompleted = 0;
    player.Items = {{SpruceLog, 3}, {Gold, 30}};
    EXPECT_TRUE(QuestDatabase::HaveResourcesToCompleteQuest(quest, 3, player));
    EXPECT_FALSE(QuestDatabase::HaveResourcesToCompleteQuest(quest, 4, player));

    EXPECT_EQ(SkillManager::TryGetTaskTypeBySkill(Skill::Strength), TaskType::Combat);
    EXPECT_EQ(SkillManager::TryGetTaskTypeBySkill(Skill::Smithing), TaskType::Smithing);
    EXPECT_EQ(SkillManager::TryGetTaskTypeBySkill(Skill(99)), std::nullopt);
}
