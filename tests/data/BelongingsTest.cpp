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
        his.Inventory.Add(Ore, 5);
        for (int slot = 1; slot < InventoryLimits::UnlockedSlots(player) - 1; ++slot)
            his.Inventory.Put(slot, ItemStack{Tin, 1});
    }

    TestPlayer player;
    Belongings his; ///< has one free slot
};
} // namespace

TEST_F(BelongingsTest, TakeTheLootThatFitsInItsOrder)
{
    his.Loot.Add(Arrow, 20);
    his.Loot.Add(Gold, 100);
    his.Loot.Add(Spear, 1); // each of the two new items fits alone, but not both
    his.Loot.Add(Ore, 1);
    his.Loot.Add(Arrow, 5);
    his.CollectAllLoot(player);
    EXPECT_EQ(his.Loot.Stacks(), (Stacks{{Spear, 1}}));
    EXPECT_EQ(his.AmountOf(Arrow), 25);
    EXPECT_EQ(his.AmountOf(Gold), 100);
    EXPECT_EQ(his.AmountOf(Ore), 6);
}

TEST_F(BelongingsTest, LeaveLootThatWouldOverfillAStackOrThePurse)
{
    his.Gold = InventoryLimits::MaxStack() - 9;
    his.Inventory.Add(Ore, InventoryLimits::MaxStack() - 14);
    his.Loot.Add(Gold, 10);
    his.Loot.Add(Ore, 10);
    his.CollectAllLoot(player);
    EXPECT_EQ(his.Loot.Stacks(), (Stacks{{Gold, 10}, {Ore, 10}}));
}

TEST_F(BelongingsTest, TakeWhatHeWinsPastTheBagOnlyIfAllOfItFits)
{
    EXPECT_FALSE(his.Win({Spear, 1}, false, player));
    EXPECT_TRUE(his.Win({Helm, 1}, true, player));
    EXPECT_FALSE(his.Win({Boots, 1}, true, player)) << "the helm has taken the last slot";
    EXPECT_TRUE(his.Win({Ore, 1}, true, player));
    EXPECT_EQ(his.Loot.Stacks(), (Stacks{{Spear, 1}, {Boots, 1}}));
}

TEST_F(BelongingsTest, HaveLessRoomForManyWithAStackInALockedSlot)
{
    EXPECT_TRUE(his.CanAddItems({{Spear, 1}, {Ore, 1}, {Gold, 1}}, player));
    EXPECT_FALSE(his.CanAddItems({{Spear, 1}, {Helm, 1}}, player));
    his.Inventory.Put(50, ItemStack{Boots, 1});
    EXPECT_FALSE(his.CanAddItems({{Spear, 1}, {Ore, 1}}, player));
    EXPECT_TRUE(his.CanAddItems({{Boots, 1}, {Ore, 1}}, player)) << "which need no slot";
    EXPECT_TRUE(his.CanAddItems({{Spear, 1}}, player)) << "alone it only needs a free one";
    EXPECT_TRUE(his.TryApplyAll({{Gold, 1}, {Spear, 1}}, player));
}

TEST_F(BelongingsTest, AreExchangedEntryByEntryOrAsAWhole)
{
    his.Inventory.Put(43, ItemStack{Helm, 1}); // fills the last free slot
    EXPECT_FALSE(his.TryApplyAll({{Ore, -1}, {Spear, 1}}, player)) << "there is no room for it";
    EXPECT_FALSE(his.TryApplyAll({{Ore, -6}, {Spear, 1}}, player)) << "he has only five";
    EXPECT_FALSE(his.TryApplyAll({{Gold, -1}}, player));
    EXPECT_EQ(his.AmountOf(Ore), 5);
    EXPECT_TRUE(his.TryApplyAll({{Ore, -5}, {Spear, 1}}, player));
    EXPECT_EQ(his.Inventory.SlotOf(Spear), 0);

    EXPECT_EQ(his.Apply({{Ore, -1}, {Plank, 1}, {Spear, 1}, {Gold, -5}}, player),
              (Stacks{{Spear, 1}, {Gold, -5}}));
    EXPECT_EQ(his.Gold, -5);
}

TEST_F(BelongingsTest, HealWithEachNewLevelExceptTheLast)
{
    const int last = SettingsDatabase::SharedSettings().MaxSkillLevel;
    const auto healthAfter = [&](int health, int before, int level) {
        player.Levels[Skill::Health] = level;
        his.Health = health;
        his.HealAfterLevelUp(before, player);
        return his.CurrentHealth(player);
    };
    EXPECT_EQ(healthAfter(7, 50, 50), 7);
    EXPECT_EQ(healthAfter(7, 50, 51), 51);
    EXPECT_EQ(healthAfter(7, last - 1, last), 7);
    EXPECT_EQ(healthAfter(0, last - 1, last), last - 1) << "he was in full health";
}

TEST_F(BelongingsTest, HealByFoodAsLongAsThereIsAny)
{
    player.Levels[Skill::Health] = 50;
    EXPECT_EQ(his.CurrentHealth(player), 50);
    EXPECT_EQ(his.TakeDamage(40, player), 10);
    his.Inventory.Put(43, ItemStack{CookedFish, 1});
    const auto &fish = ItemDatabase::GetItem(CookedFish);
    EXPECT_TRUE(his.Eat(fish, player));
    EXPECT_FALSE(his.Eat(fish, player));
    EXPECT_EQ(his.Health, 10 + fish.GetHealing(player));
    EXPECT_LE(his.TakeDamage(50, player), 0);
    EXPECT_EQ(his.CurrentHealth(player), 50) << "he has risen";
}
