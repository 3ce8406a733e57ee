#include "data/inventory/Belongings.h"

#include <gtest/gtest.h>

#include "data/inventory/InventoryLimits.h"
#include "data/settings/SettingsDatabase.h"
#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

using namespace SampleItems;

namespace
{
using Stacks = std::vector<ItemChange>;

class BelongingsTest : public testing::Test
{
protected:
    BelongingsTest()
    {
        SampleData::Load();
        belongings.Inventory.Add(Ore, 5);
        for (int slot = 1; slot < InventoryLimits::UnlockedSlots(player) - 1; ++slot)
            belongings.Inventory.Put(slot, ItemStack{Tin, 1});
    }

    TestPlayer player;
    Belongings belongings; ///< has one free slot
};
} // namespace

TEST_F(BelongingsTest, CollectLootInOrderAndSkipWhatDoesNotFit)
{
    belongings.Loot.Add(Arrow, 20);
    belongings.Loot.Add(Gold, 100);
    belongings.Loot.Add(Spear, 1); // each of the two new items fits alone, but not both
    belongings.Loot.Add(Ore, 1);
    belongings.Loot.Add(Arrow, 5);
    belongings.CollectAllLoot(player);
    EXPECT_EQ(belongings.Loot.Stacks(), (Stacks{{Spear, 1}}));
    EXPECT_EQ(belongings.AmountOf(Arrow), 25);
    EXPECT_EQ(belongings.AmountOf(Gold), 100);
    EXPECT_EQ(belongings.AmountOf(Ore), 6);
}

TEST_F(BelongingsTest, LeaveLootAboveTheMaximumStackOrGold)
{
    belongings.Gold = InventoryLimits::MaxStack() - 9;
    belongings.Inventory.Add(Ore, InventoryLimits::MaxStack() - 14);
    belongings.Loot.Add(Gold, 10);
    belongings.Loot.Add(Ore, 10);
    belongings.CollectAllLoot(player);
    EXPECT_EQ(belongings.Loot.Stacks(), (Stacks{{Gold, 10}, {Ore, 10}}));
}

TEST_F(BelongingsTest, AddDropsToTheInventoryOnlyIfAllOfItFits)
{
    EXPECT_FALSE(belongings.AddDrop({Spear, 1}, false, player));
    EXPECT_TRUE(belongings.AddDrop({Helm, 1}, true, player));
    EXPECT_FALSE(belongings.AddDrop({Boots, 1}, true, player)) << "the helm has taken the last slot";
    EXPECT_TRUE(belongings.AddDrop({Ore, 1}, true, player));
    EXPECT_EQ(belongings.Loot.Stacks(), (Stacks{{Spear, 1}, {Boots, 1}}));
}

TEST_F(BelongingsTest, CountStacksInLockedSlotsAsUsedSpace)
{
    EXPECT_TRUE(belongings.CanAddItems({{Spear, 1}, {Ore, 1}, {Gold, 1}}, player));
    EXPECT_FALSE(belongings.CanAddItems({{Spear, 1}, {Helm, 1}}, player));
    belongings.Inventory.Put(50, ItemStack{Boots, 1});
    EXPECT_FALSE(belongings.CanAddItems({{Spear, 1}, {Ore, 1}}, player));
    EXPECT_TRUE(belongings.CanAddItems({{Boots, 1}, {Ore, 1}}, player)) << "which need no slot";
    EXPECT_TRUE(belongings.CanAddItems({{Spear, 1}}, player)) << "alone it only needs a free one";
    EXPECT_TRUE(belongings.TryApplyAll({{Gold, 1}, {Spear, 1}}, player));
}

TEST_F(BelongingsTest, ApplyExchangesByEntryOrAsAWhole)
{
    belongings.Inventory.Put(43, ItemStack{Helm, 1}); // fills the last free slot
    EXPECT_FALSE(belongings.TryApplyAll({{Ore, -1}, {Spear, 1}}, player)) << "there is no room for it";
    EXPECT_FALSE(belongings.TryApplyAll({{Ore, -6}, {Spear, 1}}, player)) << "there are only five";
    EXPECT_FALSE(belongings.TryApplyAll({{Gold, -1}}, player));
    EXPECT_EQ(belongings.AmountOf(Ore), 5);
    EXPECT_TRUE(belongings.TryApplyAll({{Ore, -5}, {Spear, 1}}, player));
    EXPECT_EQ(belongings.Inventory.SlotOf(Spear), 0);

    EXPECT_EQ(belongings.Apply({{Ore, -1}, {Plank, 1}, {Spear, 1}, {Gold, -5}}, player),
              (Stacks{{Spear, 1}, {Gold, -5}}));
    EXPECT_EQ(belongings.Gold, -5);
}

TEST_F(BelongingsTest, RestoreHealthWithEachNewLevelExceptTheHighest)
{
    const int last = SettingsDatabase::SharedSettings().MaxSkillLevel;
    const auto healthAfter = [&](int health, int before, int level) {
        player.Levels[Skill::Health] = level;
        belongings.Health = health;
        belongings.HealAfterLevelUp(before, player);
        return belongings.CurrentHealth(player);
    };
    EXPECT_EQ(healthAfter(7, 50, 50), 7);
    EXPECT_EQ(healthAfter(7, 50, 51), 51);
    EXPECT_EQ(healthAfter(7, last - 1, last), 7);
    EXPECT_EQ(healthAfter(0, last - 1, last), last - 1) << "the health was full before";
}

TEST_F(BelongingsTest, RestoreHealthByEatingWhileThereIsFood)
{
    player.Levels[Skill::Health] = 50;
    EXPECT_EQ(belongings.CurrentHealth(player), 50);
    EXPECT_EQ(belongings.TakeDamage(40, player), 10);
    belongings.Inventory.Put(43, ItemStack{CookedFish, 1});
    const auto &fish = ItemDatabase::GetItem(CookedFish);
    EXPECT_TRUE(belongings.Eat(fish, player));
    EXPECT_FALSE(belongings.Eat(fish, player));
    EXPECT_EQ(belongings.Health, 10 + fish.GetHealing(player));
    EXPECT_LE(belongings.TakeDamage(50, player), 0);
    EXPECT_EQ(belongings.CurrentHealth(player), 50) << "the player revives";
}
