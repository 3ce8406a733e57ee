#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "state/combat/FightManager.h"
#include "tests/SampleItems.h"
#include "tests/state/SignedInPlayer.h"

using namespace SampleItems;

namespace
{
/// Fills the player's inventory except for `free` slots.
void FillInventory(Player &player, int free)
{
    for (int itemId = 200;
         player.Inventory.OccupiedSlotCount() < PlayerInventory::GetUnlockedInventorySpace() - free; ++itemId)
        if (ItemDatabase::FindItem(itemId))
            player.AddItem(itemId, 1);
}
} // namespace

/// The player loots a sword into the last free slot. Before the server processes that, it puts another item
/// into this slot, so the sword has to return to the loot bag.
TEST(CombatLoot, ReturnsToTheBagWhenAnotherItemHasTakenItsSlot)
{
    auto ann = SamplePlayer();
    ann.SetLevel(Skill::Rigour, 60);
    FillInventory(ann, 2);
    SignedInPlayer game(ann);
    auto &inventory = game.player.Inventory;
    auto &loot = FightManager::Instance().Loot;
    const auto &monster = TaskDatabase::GetTask(TaskType::Combat, 0);
    const auto addItem = [&](int itemId) {
        game.Receive(InformClientAddedItemMessage{.ItemId = itemId, .ItemAmount = 1});
    };
    ASSERT_EQ(inventory.GetFreeInventorySpace(), 2);
    loot.BeginFight();
    for (const int itemId : {Helm, Greatsword})
        loot.AddLoot({itemId, 1}, monster);
    loot.LootAllItems();
    EXPECT_TRUE(inventory.IsFull());

    addItem(Ore);
    EXPECT_TRUE(inventory.ContainsItem(Ore) && inventory.ContainsItem(Helm));
    EXPECT_FALSE(inventory.ContainsItem(Greatsword));
    EXPECT_EQ(loot.LootedItems().AmountOf(Greatsword), 1);
    loot.EndFight();
    addItem(Tin);
    EXPECT_TRUE(inventory.ContainsItem(Tin));
    EXPECT_FALSE(inventory.ContainsItem(Helm));
    EXPECT_TRUE(loot.LootedItems().IsEmpty()) << "the loot was lost with the fight";

    addItem(Coal); // The inventory is full here, although the server may have had a free slot.
    EXPECT_FALSE(inventory.ContainsItem(Coal));
}

/// The client applies the player's actions before the server has processed them. The server may change the
/// inventory in between. Afterwards, client and server must have the items in the same slots.
TEST(CombatLoot, GetsTheSameSlotAsOnTheServer)
{
    SignedInPlayer game(SamplePlayer({{Ore, 1}, {CookedFish, 1}, {Helm, 1}, {Tin, 1}}));
    auto &inventory = game.player.Inventory;
    auto &loot = FightManager::Instance().Loot;
    AutoSortItemsMessage sort;
    for (const auto &category : MembersOf<ItemCategory>().All())
        if (category.value != int(ItemCategory::None))
            sort.OrderedCategories.push_back(ItemCategory(category.value));
    auto server = inventory.Slots();
    loot.BeginFight();
    loot.AddLoot({Greatsword, 1}, TaskDatabase::GetTask(TaskType::Combat, 0));

    game.player.Eat(ItemDatabase::GetItem(CookedFish));
    loot.LootAllItems();
    const auto subscription = PlayerInventory::OnInventoryUpdated.Subscribe([&] {
        EXPECT_TRUE(inventory.ContainsItem(Greatsword))
            << "the event is never raised without predicted items";
    });
    const auto gift = InformClientAddedItemMessage{.ItemId = Coal, .ItemAmount = 1};
    const auto swap = InventoryItemSwapMessage{.FromSlot = 1, .ToSlot = 4};
    game.Receive(gift);
    game.Receive(swap);
    server.Add(Coal, 1);
    server.Swap(1, 4);
    const auto confirmed = server;
    const auto applyPendingActions = [&] {
        server.Remove(CookedFish, 1);
        server.Add(Greatsword, 1);
    };
    applyPendingActions();
    EXPECT_TRUE(inventory.Slots() == server);

    game.Receive(sort);
    server = confirmed;
    server.Sort(sort.OrderedCategories);
    applyPendingActions();
    EXPECT_TRUE(inventory.Slots() == server);

    game.AcknowledgeRequests();
    game.Receive(sort);
    server.Sort(sort.OrderedCategories);
    EXPECT_TRUE(inventory.Slots() == server);
}

/// The collected greatsword fills the inventory. Until the server has processed `CollectLoot`, it still has a
/// free slot for the next item. The client then moves the greatsword back to the loot.
TEST(CombatLoot, MakesSpaceForItemsThatTheServerCouldAdd)
{
    auto ann = SamplePlayer({{SpruceLog, 5}});
    FillInventory(ann, 1);
    ann.Equipment.PutOn(ItemDatabase::GetItem(Helm));
    ann.Upgrades = {{UpgradeType::upgrade_automatic_looting, 0}};
    ann.Settings.Set(PlayerToggleableSetting::AutoLoot, true);
    auto snapshot = Snapshot(ann);
    snapshot.ActivePetSkill = Skill::Carpentry;
    const auto &monster = TaskDatabase::GetTask(TaskType::Combat, 0);
    const auto drop = [&](int itemId) {
        SignedInPlayer::Receive([&] { FightManager::Instance().Loot.AddLoot({itemId, 1}, monster); });
    };
    const std::tuple<const char *, int, std::function<void()>> cases[] = {
        {"a drop", Plank, [&] { drop(Plank); }},
        {"an extra drop", Plank,
         [] { SignedInPlayer::Receive([] {
                  FightManager::Instance().Loot.AddKronosLoot({Plank, 1});
              }); }},
        {"a pet's find", Plank,
         [] {
             SignedInPlayer::Receive(PetCompletedTaskMessage{
                 .Skill = Skill::Carpentry, .RewardItemId = Plank, .RewardItemAmount = 1});
         }},
        {"her helm", Helm, [] { SignedInPlayer::Receive(UnequipItemMessage{.ItemId = Helm}); }},
    };
    for (const bool isProcessed : {false, true})
        for (const auto &[what, itemId, addItem] : cases) {
            SCOPED_TRACE(what);
            SignedInPlayer game(snapshot);
            auto &inventory = game.player.Inventory;
            auto &loot = FightManager::Instance().Loot;
            const auto &ore = ItemDatabase::GetItem(Ore);
            loot.BeginFight();
            inventory.AddItem(ore, 1, false);
            drop(Greatsword);
            inventory.RemoveItem(ore, 1);
            loot.CollectLoot(ItemDatabase::GetItem(Greatsword));
            EXPECT_TRUE(inventory.IsFull() && inventory.ContainsItem(Greatsword));
            if (isProcessed)
                game.AcknowledgeRequests();
            addItem();
            EXPECT_EQ(inventory.ContainsItem(itemId), !isProcessed);
            EXPECT_EQ(inventory.ContainsItem(Greatsword), isProcessed);
            EXPECT_EQ(loot.LootedItems().AmountOf(Greatsword), !isProcessed);
        }
}
