#include <gtest/gtest.h>

#include "data/items/ItemEnchantments.h"
#include "server/SampleData.h"
#include "tests/SampleItems.h"
#include "tests/data/TestPlayer.h"

using namespace SampleItems;
using enum Skill;

namespace
{
class ItemEnchantmentsTest : public testing::Test
{
protected:
    using Map = OrderedMap<int, std::vector<Skill>>;

    ItemEnchantmentsTest() { SampleData::Load(); }
};
} // namespace

TEST_F(ItemEnchantmentsTest, AreSharedByAnItemAndItsCosmeticVariants)
{
    ItemEnchantments enchantments;
    enchantments.AddEnchantment(EnchantedRing, Mining);
    enchantments.AddEnchantment(Flaming(EnchantedRing), Fishing);
    enchantments.AddEnchantment(EnchantedRing, Mining);
    EXPECT_EQ(enchantments.SkillsByItem, (Map{{EnchantedRing, {Mining, Fishing, Mining}}}));
    EXPECT_TRUE(enchantments.ItemIsEnchanted(Flaming(EnchantedRing)));
    EXPECT_FALSE(enchantments.GetItemEnchantments(Ring));
    enchantments.ClearEnchantments(Flaming(EnchantedRing));
    EXPECT_TRUE(enchantments.SkillsByItem.IsEmpty());
}

TEST_F(ItemEnchantmentsTest, CanBeCopiedToAnotherItem)
{
    struct Case {
        int origin, target;
        bool clear;
        Map after;
    };
    const Map before = {{EnchantedAmulet, {Fishing}}, {EnchantedRing, {Mining}}};
    const Case cases[] = {
        {Flaming(EnchantedRing), EnchantedAmulet, true, {{EnchantedAmulet, {Mining}}}},
        {EnchantedAmulet,
         Flaming(EnchantedRing),
         false,
         {{EnchantedAmulet, {Fishing}}, {EnchantedRing, {Fishing}}}},
        {Ring, EnchantedRing, true, before},
        {EnchantedRing, Flaming(EnchantedRing), true, before},
    };
    for (const auto &[origin, target, clear, after] : cases) {
        ItemEnchantments enchantments{before};
        enchantments.CopyEnchantmentsFromOneItemToAnother(origin, target, clear);
        EXPECT_EQ(enchantments.SkillsByItem, after) << origin << " to " << target;
    }
}

TEST_F(ItemEnchantmentsTest, RejectASkillTwiceAndASecondEnchantedVersion)
{
    TestPlayer player;
    player.Enchantments = {{EnchantedRing, {Mining}}};
    EXPECT_TRUE(ItemEnchantments::ItemHasSkillEnchantment(Flaming(EnchantedRing), Mining, player));
    EXPECT_FALSE(ItemEnchantments::ItemHasSkillEnchantment(Ring, Mining, player));

    for (const int owned : {int(EnchantedRing), Flaming(EnchantedRing)})
        for (const bool worn : {false, true}) {
            SCOPED_TRACE(std::to_string(owned) + (worn ? " worn" : " carried"));
            player.Items = {{owned, worn ? 0 : 1}};
            player.Equipped = {worn ? owned : Helm};
            EXPECT_TRUE(ItemEnchantments::ItemHasSkillEnchantment(Ring, Fishing, player));
            EXPECT_FALSE(ItemEnchantments::ItemHasSkillEnchantment(owned, Fishing, player));
        }
}
