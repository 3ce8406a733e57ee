#include "engine/GameTime.h"
#include "messages/ItemMessages.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace std::chrono_literals;
using namespace SampleItems;

namespace
{
class ItemActivationTest : public ServerTest
{
protected:
    ItemActivationTest() { GameTime::Set(DateTime(2030, 1, 1)); }
    ~ItemActivationTest() override { GameTime::Reset(); }

    DateTime Drink(int itemId, int amount)
    {
        client->Send(ActivateItemMessage{.ItemId = itemId, .Amount = amount});
        return client->Receive<PotionEffectActiveMessage>().EndTimeUtc;
    }
};
} // namespace

TEST_F(ItemActivationTest, ExtendsTheEffectOfAnActivePotion)
{
    ada.AddItem(MemoryDraught, 5);
    ada.PotionEnds.Add(PotionType::AncientKnowledge, GameTime::Now() - 1h);
    EXPECT_TRUE(Snapshot(ada).ActivePotionEffects.IsEmpty());
    SignIn();
    const auto before = GameTime::Now();
    const auto end = Drink(MemoryDraught, 2);
    EXPECT_GE(end, before + 20min);
    EXPECT_LE(end, GameTime::Now() + 20min);
    EXPECT_EQ(Drink(MemoryDraught, 1), end + 10min);
    EXPECT_EQ(ada.GetItemAmount(MemoryDraught), 2);
}

TEST_F(ItemActivationTest, RejectsInvalidRequestsWithoutAnyChange)
{
    ada.AddItem(Ore, 1);
    ada.AddItem(Gold, 1);
    ada.AddItem(MemoryDraught, 2);
    ada.AddItem(HagglingDraught, 1);
    ada.AddItem(HasteDraught, 2'000'000'000);
    ada.Upgrades.Add(UpgradeType::upgrade_last_negotiation, 0);
    ada.PotionEnds.Add(PotionType::Swiftness, GameTime::Now() + 365 * 24h - 20min);
    SignIn();
    const auto before = ada;
    const ItemStack requests[] = {{MemoryDraught, 3},
                                  {MemoryDraught, 0},
                                  {MemoryDraught, -1},
                                  {HagglingDraught, 1},
                                  {HasteDraught, 2},
                                  {HasteDraught, 2'000'000'000},
                                  {Ore, 1},
                                  {Gold, 1},
                                  {9999, 1}};
    for (const auto &[itemId, amount] : requests) {
        client->Send(ActivateItemMessage{.ItemId = itemId, .Amount = amount});
        EXPECT_EQ(client->Receive<ErrorMessage>().Error, ErrorType::GenericFailure)
            << amount << " of " << itemId;
    }
    EXPECT_EQ(ada.Inventory, before.Inventory);
    EXPECT_EQ(ada.PotionEnds, before.PotionEnds);
    EXPECT_EQ(Drink(HasteDraught, 1), before.PotionEnds.At(PotionType::Swiftness) + 15min);
}
