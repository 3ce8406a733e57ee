#include "data/items/ItemUse.h"

#include <gtest/gtest.h>

#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

using namespace SampleItems;
using ItemDatabase::GetItem;
using enum ItemUse::SaleError;

namespace
{
enum : int { StarlessGemstone = 787, PatronSeal = 337, PetMole = 749 };

struct ItemUseTest : testing::Test {
    ItemUseTest() { SampleData::Load(); }

    /// Returns an inventory with boss pages and `others` other items. Boss pages are items of six kinds, and
    /// `amounts` contains the amount of each kind.
    static ItemSlots MakeInventory(std::initializer_list<int> amounts, int others = 0)
    {
        ItemSlots slots;
        for (int page = ItemUse::BossPages[0]; const int amount : amounts)
            slots.Add(page++, amount);
        for (int item = 1; item <= others; ++item)
            slots.Add(item, 1);
        return slots;
    }
};
} // namespace

TEST_F(ItemUseTest, RejectsSalesIfTheGoldWouldBeLost)
{
    struct Case {
        int item, amount;
        std::int64_t gold;
        ItemUse::SaleError error;
    };
    const Case cases[] = {
        {Ore, 10, 0, None},
        {Gold, 1, 0, NotForSale},
        {PatronSeal, 1, 0, NotForSale},
        {PetMole, 1, 2'000'000'000, None}, // worth nothing
        {StarlessGemstone, 33'333, 0, None},
        {StarlessGemstone, 33'334, 0, ValueTooHigh},
        {StarlessGemstone, 2'000'000'000, 0, ValueTooHigh}, // the price would overflow 32 bits
        {Ore, 10, 1'999'999'940, None},
        {Ore, 10, 1'999'999'941, TooMuchGold},
    };
    TestPlayer player;
    for (const auto &[item, amount, gold, error] : cases) {
        player.Items = {{Gold, gold}};
        EXPECT_EQ(ItemUse::CheckSale(GetItem(item), amount, player), error) << amount << " of " << item;
    }
    player.Potions = {PotionType::Negotiation};
    player.Items = {{Gold, 1'999'999'940}};
    EXPECT_EQ(ItemUse::CheckSale(GetItem(Ore), 10, player), TooMuchGold) << "70 gold would come";
}

TEST_F(ItemUseTest, ScrollsNeedACompleteSetOfPagesAndAFreeSlot)
{
    EXPECT_EQ(ItemUse::CountPageSets(MakeInventory({2, 3, 4, 2, 5, 9})), 2);
    EXPECT_EQ(ItemUse::CountPageSets(MakeInventory({2, 3, 4, 2, 5})), 0);

    const TestPlayer player; // has 44 slots
    EXPECT_TRUE(ItemUse::HasRoomForScrolls(MakeInventory({2, 2, 2, 2, 2, 2}, 37), 1, player));
    EXPECT_FALSE(ItemUse::HasRoomForScrolls(MakeInventory({2, 2, 2, 2, 2, 2}, 38), 1, player));
    EXPECT_TRUE(ItemUse::HasRoomForScrolls(MakeInventory({2, 2, 1, 2, 2, 2}, 38), 1, player));
}

TEST_F(ItemUseTest, OpeningChestsAlternatesBetweenChestAndLoot)
{
    const auto exchange = ItemUse::OpenChests(GetItem(Chest), {{Ore, 3}, {Gold, 50}});
    EXPECT_EQ(exchange, (ItemExchange{{Chest, -1}, {Ore, 3}, {Chest, -1}, {Gold, 50}}));
}
