#include "server/skilling/TaskRolls.h"

#include <gtest/gtest.h>

#include "base/Random.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"
#include "server/SampleData.h"
#include "server/skilling/TaskCycles.h"

namespace
{
using enum TaskUpgradeInteraction;

class TaskRollsTest : public testing::Test
{
protected:
    TaskRollsTest()
    {
        SampleData::Load();
        player = NewPlayer("Ann");
    }

    /// Completes 1000 cycles of the task. Returns how often each interaction happened, and sets `more` to the
    /// number of extra items.
    std::map<TaskUpgradeInteraction, int> TaskCycles(TaskType type, int taskId)
    {
        player.Task = PlayerTask{type, taskId};
        const auto usual = TaskCycles::NextCompletion(player, TaskDatabase::GetTask(type, taskId));
        std::map<TaskUpgradeInteraction, int> happened;
        more = tricks = 0;
        for (int cycle = 0; cycle < 1000; ++cycle) {
            auto completion = usual;
            TaskRolls::Roll(completion, player, random);
            ++happened[completion.UpgradeInteraction];
            more += completion.ItemAmount - usual.ItemAmount;
            tricks += completion.PotionInteraction == TaskPotionInteraction::Trickery;
        }
        return happened;
    }

    Player player;
    Random random{11};
    int more = 0;
    int tricks = 0;
};
} // namespace

TEST_F(TaskRollsTest, DependOnUpgradesAndEquipment)
{
    constexpr int copperOre = 0, silverOre = 4;
    for (int type = 0; type < 3; ++type)
        EXPECT_EQ(TaskCycles(TaskType(type + 1), 0)[None], 1000) << "nothing comes of nothing";
    EXPECT_EQ(more + tricks, 0);

    player.Upgrades = {{UpgradeType::upgrade_woodcutting_boost, 4}, // 25 %
                       {UpgradeType::upgrade_fishing_boost, 0},
                       {UpgradeType::upgrade_auto_cook, 0},
                       {UpgradeType::upgrade_smelting_cost, 1},
                       {UpgradeType::upgrade_farming, 1}};
    player.Equipment.ItemIds = {743, 740}; // 10 % each

    EXPECT_NEAR(TaskCycles(TaskType::Woodcutting, 0)[UpgradeWoodcuttingExtraPlank], 100, 30);
    EXPECT_NEAR(more, 250, 40);
    EXPECT_NEAR(TaskCycles(TaskType::Fishing, 0)[UpgradeAutoCook], 100, 30);
    EXPECT_NEAR(more, 50, 20);
    EXPECT_NEAR(TaskCycles(TaskType::Smelting, 0)[UpgradeSaveCosts], 100, 30);
    EXPECT_NEAR(TaskCycles(TaskType::Farming, 0)[UpgradeSaveCosts], 200, 40);
    EXPECT_NEAR(TaskCycles(TaskType::Mining, silverOre)[LampExtraCoal], 100, 30);
    EXPECT_EQ(TaskCycles(TaskType::Mining, copperOre)[LampExtraCoal], 0) << "coal lies deeper";
}

TEST_F(TaskRollsTest, AddUpTheGoldChancesOfBothPotions)
{
    using enum PotionType;
    for (const auto &[drunk, percentage] : {std::pair(std::vector{Forgery}, 12),
                                            {{Trickery}, 15},
                                            {{Forgery, Trickery}, 27},
                                            {{Swiftness}, 0}}) {
        player.PotionEnds.Clear();
        for (const auto potion : drunk)
            player.PotionEnds.Set(potion, GameTime::Now() + std::chrono::hours(1));
        TaskCycles(TaskType::Woodcutting, 0);
        EXPECT_NEAR(tricks, percentage * 10, percentage * 3) << EnumName(drunk.front());
    }
}
