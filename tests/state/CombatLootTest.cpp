#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "state/combat/FightManager.h"
#include "tests/SampleItems.h"
#include "tests/state/SignedInPlayer.h"

using namespace SampleItems;

/// The server gives her something, and then reads that she has taken a sword for which there is no room left.
TEST(CombatLoot, GoesBackIntoTheBagWhenAGiftHasTakenItsPlace)
{
    auto ann = SamplePlayer();
    ann.SetLevel(Skill::Rigour, 60);
    for (int itemId = 200; ann.Inventory.TakenCount() < PlayerInventory::GetUnlockedInventorySpace() - 2;
         ++itemId)
        if (ItemDatabase::FindItem(itemId))
            ann.AddItem(itemId, 1);
    SignedInPlayer game(ann);
    auto &inventory = game.player.Inventory;
    auto &loot = FightManager::Instance().Loot;
    const auto &monster = TaskDatabase::GetTask(TaskType::Combat, 0);
    const auto give = [&](int itemId) {
        game.Receive(InformClientAddedItemMessage{.ItemId = itemId, .ItemAmount = 1});
    };
    ASSERT_EQ(inventory.GetFreeInventorySpace(), 2);
    loot.BeginFight();
    for (const int itemId : {Helm, Greatsword})
        loot.AddLoot({itemId, 1}, monster);
    loot.LootAllItems();
    EXPECT_TRUE(inventory.IsFull());

    give(Ore);
    EXPECT_TRUE(inventory.ContainsItem(Ore) && inventory.ContainsItem(Helm));
    EXPECT_FALSE(inventory.ContainsItem(Greatsword));
    EXPECT_EQ(loot.LootedItems().AmountOf(Greatsword), 1);
    loot.EndFight();
    give(Tin);
    EXPECT_TRUE(inventory.ContainsItem(Tin));
    EXPECT_FALSE(inventory.ContainsItem(Helm));
    EXPECT_TRUE(loot.LootedItems().IsEmpty()) << "It went with the fight.";

    give(Coal); // of which the server knows better than this client
    EXPECT_FALSE(inventory.ContainsItem(Coal));
}
