#include "data/combat/LootBag.h"

#include <gtest/gtest.h>

#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

using namespace SampleItems;

TEST(LootBag, KeepsOneStackOfEachItem)
{
    LootBag bag;
    bag.Add(Arrow, 20);
    bag.Add(Spear, 1);
    bag.Add(Arrow, 5);
    EXPECT_EQ(bag.Stacks(), (std::vector<ItemChange>{{Arrow, 25}, {Spear, 1}}));
    EXPECT_EQ(bag.Take(Arrow), 25);
    EXPECT_EQ(bag.Take(Arrow), 0);
}

TEST(LootBag, IsSkippedWithAutoLootAndAfterGroupBosses)
{
    TestPlayer player;
    const JobTask boss{.IsBoss = true}, wisp;
    EXPECT_TRUE(LootBag::IsSkipped(boss, true, player));
    EXPECT_FALSE(LootBag::IsSkipped(boss, false, player) || LootBag::IsSkipped(wisp, true, player));
    player.Settings = {PlayerToggleableSetting::AutoLoot};
    EXPECT_FALSE(LootBag::IsSkipped(player));
    player.Upgrades = {{UpgradeType::upgrade_automatic_looting, 1}};
    EXPECT_TRUE(LootBag::IsSkipped(player));
    player.Settings = {};
    EXPECT_FALSE(LootBag::IsSkipped(player));
}
