#include "server/skilling/TaskRolls.h"

#include <gtest/gtest.h>

#include "base/Random.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"
#include "server/SampleData.h"
#include "server/skilling/TaskCycles.h"
#include "tests/SampleItems.h"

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

    /// Completes 1000 cycles of the task. Returns how often each effect of an upgrade occurred, and sets
    /// `extraItems` to the number of extra items.
    std::map<TaskUpgradeInteraction, int> RunCycles(TaskType type, int taskId)
    {
        player.Task = PlayerTask{type, taskId};
        const auto normalCompletion = TaskCycles::NextCompletion(player, TaskDatabase::GetTask(type, taskId));
        std::map<TaskUpgradeInteraction, int> counts;
        extraItems = goldRewards = 0;
        for (int cycle = 0; cycle < 1000; ++cycle) {
            auto completion = normalCompletion;
            TaskRolls::Roll(completion, player, random);
            ++counts[completion.UpgradeInteraction];
            extraItems += completion.ItemAmount - normalCompletion.ItemAmount;
            goldRewards += completion.PotionInteraction == TaskPotionInteraction::Trickery;
        }
        return counts;
    }

    Player player;
    Random random{11};
    int extraItems = 0;
    int goldRewards = 0;
};
} // namespace

TEST_F(TaskRollsTest, DependOnUpgradesAndEquipment)
{
    constexpr int copperOre = 0, silverOre = 4;
    for (int type = 0; type < 3; ++type)
        EXPECT_EQ(RunCycles(TaskType(type + 1), 0)[None], 1000) << "nothing comes of nothing";
    EXPECT_EQ(extraItems + goldRewards, 0);

    player.Upgrades = {{UpgradeType::upgrade_woodcutting_boost, 4}, // 25 %
                       {UpgradeType::upgrade_fishing_boost, 0},
                       {UpgradeType::upgrade_auto_cook, 0},
                       {UpgradeType::upgrade_smelting_cost, 1},
                       {UpgradeType::upgrade_farming, 1}};
    player.Equipment.ItemIds = {743, 740}; // 10 % each

    EXPECT_NEAR(RunCycles(TaskType::Woodcutting, 0)[UpgradeWoodcuttingExtraPlank], 100, 30);
    EXPECT_NEAR(extraItems, 250, 40);
    EXPECT_NEAR(RunCycles(TaskType::Fishing, 0)[UpgradeAutoCook], 100, 30);
    EXPECT_NEAR(extraItems, 50, 20);
    EXPECT_NEAR(RunCycles(TaskType::Smelting, 0)[UpgradeSaveCosts], 100, 30);
    EXPECT_NEAR(RunCycles(TaskType::Farming, 0)[UpgradeSaveCosts], 200, 40);
    EXPECT_NEAR(RunCycles(TaskType::Mining, silverOre)[LampExtraCoal], 100, 30);
    EXPECT_EQ(RunCycles(TaskType::Mining, copperOre)[LampExtraCoal], 0) << "coal lies deeper";
}

TEST_F(TaskRollsTest, AddUpTheGoldChancesOfBothPotions)
{
    using enum PotionType;
    for (const auto &[potions, percentage] : {std::pair(std::vector{Forgery}, 12),
                                              {{Trickery}, 15},
                                              {{Forgery, Trickery}, 27},
                                              {{Swiftness}, 0}}) {
        player.PotionEnds.Clear();
        for (const auto potion : potions)
            player.PotionEnds.Set(potion, GameTime::Now() + std::chrono::hours(1));
        RunCycles(TaskType::Woodcutting, 0);
        EXPECT_NEAR(goldRewards, percentage * 10, percentage * 3) << EnumName(potions.front());
    }
}

TEST_F(TaskRollsTest, GiveExtraItemsOnlyIfTheProductStillFits)
{
    using namespace SampleItems;
    const struct {
        TaskType Type;
        int Product, ExtraItem;
        TaskUpgradeInteraction Effect;
    } cases[] = {{TaskType::Fishing, RawFish, CookedFish, UpgradeAutoCook},
                 {TaskType::Woodcutting, SpruceLog, Plank, UpgradeWoodcuttingExtraPlank}};
    player.Upgrades = {{UpgradeType::upgrade_auto_cook, 0}};
    player.Equipment.ItemIds = {743}; // gives extra planks
    for (const auto &[type, product, extraItem, effect] : cases) {
        SCOPED_TRACE(EnumName(type));
        player.Inventory = {};
        player.AddItem(product, 1);
        for (const auto &[itemId, item] : ItemDatabase::ItemList) // until the inventory is full
            if (itemId != extraItem)
                player.AddItem(itemId, 1);
        EXPECT_EQ(RunCycles(type, 0)[effect], 0);
        player.RemoveItem(product, 1);
        EXPECT_EQ(RunCycles(type, 0)[effect], 0) << "the product needs the free slot";
        player.AddItem(extraItem, 1);
        EXPECT_EQ(RunCycles(type, 0)[effect], 0) << "the product no longer fits";
        player.RemoveItem(Ore, 1);
        player.AddItem(product, 1);
        EXPECT_GT(RunCycles(type, 0)[effect], 0) << "both are in the inventory";
        player.RemoveItem(extraItem, 1);
        EXPECT_GT(RunCycles(type, 0)[effect], 0) << "the extra item gets the free slot";
    }
}
