#include "data/combat/LootBag.h"

#include <gtest/gtest.h>

#include "data/inventory/InventoryLimits.h"
#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

using namespace SampleItems;

namespace
{
using Stacks = std::vector<ItemChange>;

class LootBagTest : public testing::Test
{
protected:
    LootBagTest()
    {
        SampleData::Load();
        inventory.Add(Ore, 5);
        for (int slot = 1; slot < InventoryLimits::UnlockedSlots(player) - 1; ++slot)
            inventory.Put(slot, ItemStack{Tin, 1});
    }

    TestPlayer player;
    ItemSlots inventory; ///< with one free slot
    LootBag bag;
};
} // namespace

TEST_F(LootBagTest, TestsAllStacksTogetherAndTakesThoseThatFitInTheirOrder)
{
    EXPECT_TRUE(bag.Fits(inventory, player));
    bag.Add(Arrow, 20);
    bag.Add(Gold, 100);
    bag.Add(Ore, 1);
    bag.Add(Arrow, 5);
    EXPECT_TRUE(bag.Fits(inventory, player));
    bag.Add(Spear, 1);
    EXPECT_FALSE(bag.Fits(inventory, player)) << "each of two new items fits, but not both";

    EXPECT_EQ(bag.TakeWhatFits(inventory, player), (Stacks{{Arrow, 25}, {Gold, 100}, {Ore, 1}}));
    EXPECT_EQ(bag.Stacks(), (Stacks{{Spear, 1}}));
    EXPECT_EQ(bag.Take(Arrow), 0);
    EXPECT_EQ(bag.Take(Spear), 1);
    EXPECT_TRUE(bag.IsEmpty());
}

TEST_F(LootBagTest, LeavesWhatWouldOverfillAStackOrThePurse)
{
    player.Items = {{Gold, InventoryLimits::LargestStack() - 9}};
    inventory.Add(Ore, InventoryLimits::LargestStack() - 14);
    bag.Add(Gold, 10);
    bag.Add(Ore, 10);
    EXPECT_EQ(bag.TakeWhatFits(inventory, player), Stacks());
    EXPECT_EQ(bag.AmountOf(Gold), 10);
}

TEST_F(LootBagTest, IsSkippedByThoseWhoOwnAndWantIt)
{
    player.Settings = {PlayerToggleableSetting::AutoLoot};
    EXPECT_FALSE(LootBag::IsSkipped(player));
    player.Upgrades = {{UpgradeType::upgrade_automatic_looting, 1}};
    EXPECT_TRUE(LootBag::IsSkipped(player));
    player.Settings = {};
    EXPECT_FALSE(LootBag::IsSkipped(player));
}
