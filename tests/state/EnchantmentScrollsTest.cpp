#include "data/items/Enchanting.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "tests/LogLines.h"
#include "tests/state/PlayerTest.h"

namespace
{
enum : int { MiningScroll = 436, TideRing = 46 };

class EnchantmentScrollsTest : public PlayerTest
{
protected:
    EnchantmentScrollsTest()
    {
        sample.SetLevel(Skill::Magic, 5);
        sample.AddItem(MiningScroll, 5);
        sample.AddItem(Ring, 2);
        RecordEvents("enchanted", PlayerEnchantments::OnItemEnchanted);
    }

    const Item &Scroll() const { return GetItem(MiningScroll); }
    void Enchant(const Item *target, bool worn = false)
    {
        game->player.Enchantments.SendEnchantmentRequestToServer(*Enchanting::GetTask(Scroll()), Scroll(),
                                                                 target, worn);
    }
    /// Confirms the last request, as the server would.
    void Confirm() { game->Receive(game->sent.Take<EnchantItemMessage>()); }
    double Experience() const { return game->player.Skills.GetExperience(Skill::Enchanting); }
};
} // namespace

TEST_F(EnchantmentScrollsTest, CreateTheEnchantedItemAndThenAddToIt)
{
    auto &player = SignIn();
    Enchant(&GetItem(Ring));
    EXPECT_EQ(player.GetItemAmount(MiningScroll), 5);
    Confirm();
    EXPECT_EQ(TakeEvents(), "enchanted common_mining_scroll silver_ring_enchanted");
    EXPECT_EQ(player.GetItemAmount(Ring), 1);
    EXPECT_EQ(player.GetItemAmount(EnchantedRing), 1);
    EXPECT_EQ(Experience(), 80);

    Enchant(&GetItem(EnchantedRing));
    Confirm();
    EXPECT_EQ(player.GetItemAmount(EnchantedRing), 1);
    EXPECT_EQ(player.GetItemAmount(MiningScroll), 3);
    EXPECT_EQ(player.GetEnchantments().At(EnchantedRing), (std::vector{Skill::Mining, Skill::Mining}));
}

TEST_F(EnchantmentScrollsTest, KeepTheCosmeticEffectOfAnEquippedItem)
{
    sample.Equipment.PutOn(GetItem(Flaming(Ring)));
    FillSample();
    auto &player = SignIn();
    Enchant(&GetItem(Flaming(Ring)), true);
    Confirm();
    EXPECT_TRUE(player.Equipment.ItemIsEquipped(Flaming(EnchantedRing), false));
    EXPECT_EQ(player.GetEnchantments().At(EnchantedRing), std::vector{Skill::Mining});
}

TEST_F(EnchantmentScrollsTest, AreRejectedWithoutLevelOrSpace)
{
    sample.SetLevel(Skill::Magic, 4);
    SignIn();
    Enchant(nullptr);
    EXPECT_EQ(game->Message(), GetLocalizedValue("missing_level_requirements"));
    sample.SetLevel(Skill::Magic, 5);
    sample.AddItem(EnchantedRing, 1); // Without an enchantment, as if it came from a clan vault.
    FillSample();
    SignIn();
    Enchant(&GetItem(Ring));
    EXPECT_EQ(game->Message(), GetLocalizedValue("inventory_is_full2"));
    EXPECT_TRUE(game->sent.IsEmpty());
    Enchant(&GetItem(EnchantedRing));
    Confirm();
    EXPECT_EQ(game->player.GetEnchantments().At(EnchantedRing), std::vector{Skill::Mining});
}

TEST_F(EnchantmentScrollsTest, EachResponseBelongsToItsRequest)
{
    sample.AddItem(TideRing, 1);
    auto &player = SignIn();
    Enchant(&GetItem(Ring));
    Enchant(&GetItem(TideRing));
    Confirm();
    EXPECT_EQ(player.GetItemAmount(EnchantedRing), 1);
    EXPECT_EQ(player.GetItemAmount(TideRing), 1);
    game->Receive(EnchantItemMessage{}); // The server may omit the items.
    EXPECT_EQ(player.GetItemAmount(TideRing), 0);

    const LogLines log;
    game->Receive(EnchantItemMessage{.ScrollItemId = MiningScroll});
    EXPECT_EQ(log.Count("without a request"), 1);
    EXPECT_EQ(player.GetItemAmount(MiningScroll), 3);
}

TEST_F(EnchantmentScrollsTest, CanBeReadOneByOneOrTogether)
{
    auto &player = SignIn();
    Enchant(nullptr);
    Confirm();
    EXPECT_EQ(Experience(), 80);
    EXPECT_EQ(game->Message(),
              "You have read <b>Common mining scroll</b> and gained 80 Enchanting experience.");
    game->Receive(ReadMultipleEnchantmentScrollsMessage{.ScrollItemId = MiningScroll, .Amount = 3});
    EXPECT_EQ(Experience(), 320);
    EXPECT_EQ(player.GetItemAmount(MiningScroll), 1);
    EXPECT_EQ(game->Message(), "");

    const LogLines log;
    game->Receive(ReadMultipleEnchantmentScrollsMessage{.ScrollItemId = MiningScroll, .Amount = -1});
    game->Receive(ReadMultipleEnchantmentScrollsMessage{.ScrollItemId = Ore, .Amount = 1});
    EXPECT_EQ(log.Count("Cannot read"), 2);
    EXPECT_EQ(Experience(), 320);
}
