#include "data/items/ItemUse.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;

namespace
{
enum : int { PaleGemstone = 225, PatronSeal = 337, FrostScroll = 803 };

class ItemUseRequestsTest : public ServerTest
{
protected:
    ErrorType ErrorOf(const AnyMessage auto &request)
    {
        client->Send(request);
        return client->Receive<ErrorMessage>().Error;
    }
};
} // namespace

TEST_F(ItemUseRequestsTest, RejectInvalidRequestsWithoutAnyChange)
{
    ada.AddItem(Gold, 1'999'999'990);
    for (const int item : {int(Ore), int(PatronSeal), int(PaleGemstone)})
        ada.AddItem(item, 2);
    ada.AddItem(Chest, 42);
    SignIn();
    const auto before = ada;
    for (const auto &[itemId, amount] : std::initializer_list<ItemStack>{
             {Ore, 0}, {Ore, -1}, {Ore, 3}, {Ore, 2}, {Gold, 1}, {PatronSeal, 1}, {9999, 1}})
        EXPECT_EQ(ErrorOf(SellItemMessage{.ItemId = itemId, .ItemAmount = amount}), ErrorType::GenericFailure)
            << amount << " of " << itemId;
    const BreakGemstonesMessage gemstones{.GemstoneItemId = PaleGemstone, .Amount = 1};
    EXPECT_EQ(ErrorOf(gemstones), ErrorType::GenericFailure) << "without the upgrade";
    ada.Upgrades.Add(UpgradeType::upgrade_master_crafter, 0);
    EXPECT_EQ(ErrorOf(gemstones), ErrorType::GenericFailure) << "without the level";
    EXPECT_EQ(ErrorOf(ActivateItemMessage{.ItemId = Chest, .Amount = 41}), ErrorType::InventoryTooFull);
    EXPECT_EQ(ada.Inventory, before.Inventory);
    EXPECT_EQ(ada.Gold, before.Gold);

    client->Send(EatMessage{.ItemId = CookedFish}); // the last one may have been used up since
    EXPECT_EQ(ErrorOf(EatMessage{.ItemId = Ore}), ErrorType::InventoryMismatch);
}

TEST_F(ItemUseRequestsTest, RemoveEnchantmentsWithTheLastItem)
{
    ada.AddItem(EnchantedRing, 2);
    ada.Enchantments.AddEnchantment(EnchantedRing, Skill::Mining);
    SignIn();
    for (const bool isLast : {false, true}) {
        client->Send(SellItemMessage{.ItemId = EnchantedRing, .ItemAmount = 1});
        client->Await<SellItemMessage>();
        EXPECT_EQ(ada.Enchantments.ItemIsEnchanted(EnchantedRing), !isLast);
    }
}

TEST_F(ItemUseRequestsTest, IgnoreChangesThatAreNoLongerPossible)
{
    ada.AddItem(FrostScroll, 2);
    SignIn();
    EXPECT_EQ(ErrorOf(ApplyCosmeticEffectToItemMessage{.OriginItemId = FrostScroll, .TargetItemId = Spear}),
              ErrorType::GenericFailure);
    EXPECT_EQ(ada.GetItemAmount(FrostScroll), 2);

    ada.AddItem(Spear, 1);
    client->Send(ApplyCosmeticEffectToItemMessage{.OriginItemId = FrostScroll, .TargetItemId = Spear});
    EXPECT_TRUE(StepUntil([&] { return ada.GetItemAmount(FrostScroll) == 1; }));
    EXPECT_EQ(ErrorOf(ApplyCosmeticEffectToItemMessage{.OriginItemId = Ore, .TargetItemId = Spear}),
              ErrorType::InventoryMismatch);
}
