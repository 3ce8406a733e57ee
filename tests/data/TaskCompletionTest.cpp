#include "data/skilling/TaskCompletion.h"

#include <gtest/gtest.h>

#include "data/items/ItemDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

using namespace SampleItems;

namespace
{
using enum TaskUpgradeInteraction;
using Gains = std::vector<ExperienceGain>;

} // namespace

class TaskCompletionTest : public testing::Test
{
protected:
    void SetUp() override { SampleData::Load(); }

    TestPlayer player;
};

TEST_F(TaskCompletionTest, AppliesTheResultThatTheServerSent)
{
    struct Case {
        const char *name;
        TaskCompletion completion;
        ItemExchange items;
        Gains gains;
    };
    const auto &planks = TaskDatabase::GetTask(TaskType::Carpentry, 0);
    const auto &spruce = TaskDatabase::GetTask(TaskType::Woodcutting, 0);
    const auto &copper = TaskDatabase::GetTask(TaskType::Mining, 0);
    const auto &fish = TaskDatabase::GetTask(TaskType::Fishing, 0);
    const auto &eel = TaskDatabase::GetTask(TaskType::Fishing, 1);
    const auto &run = TaskDatabase::GetTask(TaskType::Agility, 0);
    const auto trickery = TaskPotionInteraction::Trickery;
    const auto worth = [](int itemId) { return std::int64_t(ItemDatabase::GetItem(itemId).BaseValue); };
    player.Levels[Skill::Cooking] = 1;

    const Case cases[] = {
        {"plain", {planks, 1}, {{SpruceLog, -1}, {Gold, -10}, {Plank, 1}}, {{Skill::Carpentry, 15}}},
        {"saved costs", {planks, 1, UpgradeSaveCosts}, {{Plank, 1}}, {{Skill::Carpentry, 15}}},
        {"nothing made",
         {planks, 0, LampExtraCoal, trickery},
         {{SpruceLog, -1}, {Gold, -10}},
         {{Skill::Carpentry, 15}}},
        {"no product", {run, 1}, {}, {{Skill::Agility, 20}}},
        {"coal",
         {copper, 1, LampExtraCoal},
         {{Coal, 1}, {Ore, 1}},
         {{Skill::Mining, 11}, {Skill::Mining, 19}}},
        {"plank",
         {spruce, 1, UpgradeWoodcuttingExtraPlank},
         {{Plank, 1}, {SpruceLog, 1}},
         {{Skill::Woodcutting, 12}}},
        {"no plank of it", {fish, 1, UpgradeWoodcuttingExtraPlank}, {{RawFish, 1}}, {{Skill::Fishing, 13}}},
        {"cooked and gilded",
         {fish, 2, UpgradeAutoCook, trickery},
         {{CookedFish, 2}, {Gold, 2 * worth(CookedFish)}},
         {{Skill::Fishing, 13}, {Skill::Cooking, 12}}},
        {"cooked above the level", {eel, 1, UpgradeAutoCook}, {{62, 1}}, {{Skill::Fishing, 22}}},
        {"more gold than 32 bits",
         {fish, 2'000'000'000, None, trickery},
         {{RawFish, 2'000'000'000}, {Gold, 16'000'000'000}},
         {{Skill::Fishing, 13}}},
    };
    for (const auto &[name, completion, items, gains] : cases) {
        SCOPED_TRACE(name);
        EXPECT_EQ(completion.GetItems(player), items);
        EXPECT_EQ(completion.GetExperience(player), gains);
    }
}

TEST_F(TaskCompletionTest, RoundsAfterTheConsumableAndAgainAfterALargeHaul)
{
    const JobTask tree{.Skill = Skill::Woodcutting, .BaseTime = 1000, .ExpReward = 37.5f};
    TaskCompletion completion{.Task = tree,
                              .ItemAmount = 2,
                              .RunningTaskType = TaskType::Woodcutting,
                              .Consumable = ConsumableBoost{&ItemDatabase::GetItem(Loaf), 10}};
    EXPECT_EQ(completion.GetItems(player).front(), (ItemChange{Loaf, -1}));
    player.Upgrades[UpgradeType::upgrade_upgraded_fisherman] = 1;
    EXPECT_EQ(completion.GetTaskExperience(player), 41.2f);
    player.Upgrades[UpgradeType::upgrade_upgraded_lumberjack] = 1;
    EXPECT_EQ(completion.GetTaskExperience(player), 51.5f);
    completion.ItemAmount = 1;
    EXPECT_EQ(completion.GetTaskExperience(player), 41.2f);
}

TEST_F(TaskCompletionTest, EquippedItemReducesBrewingCosts)
{
    const JobTask draught{.Skill = Skill::Brewing, .Costs = {{8, 5}, {Gold, 1'000'000'000}}};
    player.Equipped = {741}; // reduces the ingredients by 20 %
    EXPECT_EQ(TaskCompletion{draught}.GetItems(player), (ItemExchange{{8, -4}, {Gold, -800'000'000}}));
    player.Items = {{8, 20}, {Gold, 3'999'999'999}};
    EXPECT_FALSE(draught.CanAfford(5, player));
    player.Items[Gold] = 4'000'000'000;
    EXPECT_TRUE(draught.CanAfford(5, player));
}
