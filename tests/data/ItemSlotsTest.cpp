#include <gtest/gtest.h>

#include "base/Random.h"
#include "data/inventory/InventoryLimits.h"
#include "data/inventory/ItemSlots.h"
#include "data/settings/SettingsDatabase.h"
#include "server/SampleData.h"
#include "tests/data/TestPlayer.h"

namespace
{
class ItemSlotsTest : public testing::Test
{
protected:
    using Stacks = std::vector<std::optional<ItemStack>>;

    void SetUp() override { SampleData::Load(); }

    ItemSlots slots;
};
} // namespace

TEST_F(ItemSlotsTest, StacksItemsAndFillsTheFirstGap)
{
    for (const int itemId : {1, 2, 3, 1})
        slots.Add(itemId, 5);
    EXPECT_TRUE(slots.Remove(2, 99));
    EXPECT_FALSE(slots.Remove(2, 1));
    slots.Add(4, 1);
    slots.Remove(3, 2);
    slots.Swap(0, 4);
    EXPECT_EQ(slots.Stacks(), (Stacks{{}, {{4, 1}}, {{3, 3}}, {}, {{1, 10}}}));
    EXPECT_EQ(slots.OccupiedSlotCount(), 3);
}

TEST_F(ItemSlotsTest, ItemsFitOnTheirStackOrInAnUnlockedSlot)
{
    slots.Put(0, ItemStack{1, 1'999'999'990});
    slots.Put(3, ItemStack{2, 1});
    EXPECT_TRUE(slots.HasRoomFor(1, 10, 1));
    EXPECT_FALSE(slots.HasRoomFor(1, 11, 2));
    EXPECT_FALSE(slots.HasRoomFor(1, std::numeric_limits<int>::max(), 2));
    EXPECT_FALSE(slots.HasRoomFor(3, 5'000'000'000, 2));
    EXPECT_FALSE(slots.HasRoomFor(3, 0, 2));
    EXPECT_FALSE(slots.HasRoomFor(3, 1, 1));
    EXPECT_TRUE(slots.HasRoomFor(3, 1, 2));
    EXPECT_TRUE(slots.HasRoomFor({{1, 1}, {3, 1}}, 3));
    EXPECT_FALSE(slots.HasRoomFor({{3, 1}, {4, 1}}, 3));

    EXPECT_EQ(slots.At(1, 2).SlotType, InventorySlotType::EmptySlot);
    EXPECT_EQ(slots.At(2, 2).SlotType, InventorySlotType::LockedSlot);
    EXPECT_EQ(slots.At(3, 2), (InventoryItem{InventorySlotType::ItemSlot, &ItemDatabase::GetItem(2), 1, 3}));
}

TEST_F(ItemSlotsTest, SortsByCategoryWithoutGapsOrFailsWithoutChanges)
{
    slots.Put(1, ItemStack{3, 7}); // a bar
    slots.Put(4, ItemStack{1, 8}); // an ore
    slots.Put(9, ItemStack{13, 1});
    const auto before = slots;
    EXPECT_THROW(slots.Sort({ItemCategory::Weapons}), std::out_of_range);
    EXPECT_EQ(slots, before);

    slots.Sort({ItemCategory::Weapons, ItemCategory::OresAndBars});
    EXPECT_EQ(slots.Stacks(), (Stacks{{{13, 1}}, {{1, 8}}, {{3, 7}}}));
    EXPECT_EQ(slots.SlotOf(3), 2);
}

TEST_F(ItemSlotsTest, SortingKeepsUnknownItems)
{
    slots.Put(0, ItemStack{3, 7});
    slots.Put(1, ItemStack{990, 2});
    slots.Put(2, ItemStack{1, 8});
    for (int time = 0; time < 2; ++time)
        slots.Sort({ItemCategory::Weapons, ItemCategory::OresAndBars});
    EXPECT_EQ(slots.Stacks(), (Stacks{{{1, 8}}, {{3, 7}}, {{990, 2}}}));
}

TEST_F(ItemSlotsTest, FindsTheLowestSlotOfAnItemAfterAnyChange)
{
    Random random(8);
    for (int step = 0; step < 2000; ++step) {
        const int itemId = random.Next(1, 6);
        switch (random.Next(4)) {
        case 0:
            slots.Put(random.Next(10),
                      ItemStack{itemId, 2}); // can create a second stack, like a faulty server
            break;
        case 1:
            slots.Swap(random.Next(10), random.Next(10));
            break;
        default:
            slots.Remove(itemId, random.Next(1, 3));
        }
        const auto &stacks = slots.Stacks();
        for (int id = 1; id < 6; ++id) {
            const auto lowest =
                std::ranges::find_if(stacks, [&](auto stack) { return stack && stack->ItemId == id; });
            ASSERT_EQ(slots.SlotOf(id), lowest == stacks.end() ? -1 : lowest - stacks.begin()) << step;
        }
        ASSERT_EQ(slots.OccupiedSlotCount(), std::ssize(slots.Items()));
    }
}

TEST_F(ItemSlotsTest, UnlocksOneSlotForEachTierOfBankSpace)
{
    TestPlayer player;
    EXPECT_EQ(InventoryLimits::SlotCount(), 140);
    for (const auto &[tiers, unlocked] : {std::pair{0, 44}, {1, 45}, {96, 140}, {500, 140}}) {
        player.Upgrades[UpgradeType::upgrade_bank_space] = tiers;
        EXPECT_EQ(InventoryLimits::UnlockedSlots(player), unlocked);
    }
}

TEST_F(ItemSlotsTest, RoundsTheMaximumGoldToSevenDigits)
{
    SettingsDatabase::Initialize(SharedSettings{.MaxPlayerGold = 2'147'483'647}, ClientSettings());
    EXPECT_TRUE(InventoryLimits::HasRoomForGold(2'147'483'647, 353));
    EXPECT_FALSE(InventoryLimits::HasRoomForGold(2'147'483'647, 354));
}
