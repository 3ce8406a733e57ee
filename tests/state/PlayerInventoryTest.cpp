/*
 * Tests the player's inventory from login to single changes: stacks, gold, locked slots, offline
 * progress and item variants. The fixture subscribes to the inventory events before a test signs
 * in, and `TakeEvents` returns what was recorded since its last call as one text, so the expected
 * strings fix both order and arguments. Login state is prepared in `sample`, or in a `Snapshot` of
 * it where the message itself matters, and has to be complete before `SignIn`. Gold goes through
 * the same item calls but is kept apart from the slots.
 */
#include "tests/state/PlayerTest.h"

namespace
{
class PlayerInventoryTest : public PlayerTest
{
protected:
    PlayerInventoryTest()
    {
        RecordEvents("received", PlayerInventory::OnItemReceived);
        RecordEvents("removed", PlayerInventory::OnItemRemoved);
        RecordEvents("updated", PlayerInventory::OnInventoryUpdated);
        RecordEvents("new", PlayerInventory::OnNewItemAddedToInventory);
        RecordEvents("swapped", PlayerInventory::OnItemSlotsSwapped);
    }
};

using Stacks = std::vector<std::optional<ItemStack>>;
} // namespace

TEST_F(PlayerInventoryTest, RaisesEventsInOrder)
{
    auto &inventory = SignIn().Inventory;
    const int updates = inventory.UpdateCount();
    inventory.AddItem(GetItem(Ore), 2, true);
    // The last number is the flag passed to `AddItem`. "new" is raised for the first stack of an
    // item only, so the second addition below lacks it.
    EXPECT_EQ(TakeEvents(), "received copper_ore 2 1, updated, new copper_ore");
    inventory.AddItem(GetItem(Ore), 1, false);
    EXPECT_EQ(TakeEvents(), "received copper_ore 1 0, updated");
    inventory.HandleItemSlotSwap(0, 5);
    EXPECT_EQ(TakeEvents(), "updated, swapped copper_ore nothing");
    EXPECT_EQ(inventory.GetItemSlot(GetItem(Ore)), 5);
    // Only 3 are owned. The stack disappears, the amount does not go negative, and the event
    // reports the requested 10.
    inventory.RemoveItem(GetItem(Ore), 10);
    EXPECT_EQ(TakeEvents(), "updated, removed copper_ore 10");
    EXPECT_EQ(inventory.GetFreeInventorySpace(), 44);

    // None of these calls may have an effect: the ore is gone, the amount is 0, and -1 and 140 lie
    // outside the slots 0 to 139.
    inventory.RemoveItem(GetItem(Ore), 1);
    inventory.AddItem(GetItem(Ore), 0, true);
    inventory.HandleItemSlotSwap(-1, 0);
    inventory.HandleItemSlotSwap(0, 140);
    EXPECT_EQ(TakeEvents(), "");
    // The four updates are two additions, one swap and one removal.
    EXPECT_EQ(inventory.UpdateCount(), updates + 4);
}

TEST_F(PlayerInventoryTest, AddsOnlyToExistingStacksWhenFull)
{
    FillSample();
    auto &inventory = SignIn().Inventory;
    // A full inventory still accepts more of an item it holds (1 + 4 = 5), but the spear would
    // need a slot of its own and is dropped without a message.
    inventory.AddItem(GetItem(Ore), 4, true);
    inventory.AddItem(GetItem(Spear), 1, true);
    EXPECT_EQ(inventory.GetItemAmount(Ore), 5);
    EXPECT_FALSE(inventory.ContainsItem(Spear));
    EXPECT_EQ(game->Message(), "");
    // The message comes from `CanAddItem` when its last argument is true, so callers have to ask
    // before adding if the player is to be told.
    EXPECT_FALSE(inventory.CanAddItem(GetItem(Spear), 1, true));
    EXPECT_EQ(game->Message(), GetLocalizedValue("inventory_is_full2"));

    game->upgrades.HandleNewUnlock(UpgradeType::upgrade_bank_space, 1);
    // One slot is free now. The ore joins its stack and the spear takes the slot, whereas spear
    // and helm would need two.
    EXPECT_TRUE(inventory.CanAddItems({&GetItem(Spear), &GetItem(Ore)}));
    EXPECT_FALSE(inventory.CanAddItems({&GetItem(Spear), &GetItem(Helm)}));
}

TEST_F(PlayerInventoryTest, AddsGoldCompletelyOrNotAtAll)
{
    // One below the limit of 2'000'000'000. Adding 2 would pass it, so nothing is added, not even
    // the 1 that would fit; the largest 64-bit value also must not overflow the check.
    sample.Gold = 1'999'999'999;
    auto &inventory = SignIn().Inventory;
    RecordEvents("achieved", Achievements::OnEarned);
    inventory.AddGold(2, true);
    inventory.AddGold(std::numeric_limits<std::int64_t>::max(), true);
    inventory.AddGold(0, true);
    EXPECT_EQ(TakeEvents(), "");
    inventory.AddItem(GetItem(Gold), 1, true);
    // Reaching the limit exactly is allowed. For gold "updated" comes before "received", the
    // reverse of other items.
    EXPECT_EQ(TakeEvents(), "updated, received gold 1 1, achieved MillionGold, achieved BillionGold");
    inventory.RemoveItem(GetItem(Gold), 2'000'000'005);
    EXPECT_EQ(TakeEvents(), "updated");
    // Unlike a stack, gold can go below zero: 2'000'000'000 - 2'000'000'005 = -5.
    EXPECT_EQ(inventory.Gold(), -5);
    EXPECT_EQ(inventory.GetTakenSlotCountCached(), 0);
}

TEST_F(PlayerInventoryTest, AcceptsGoldAboveTheLimitFromTheServer)
{
    // The limit applies to additions made here, not to the login data: the higher amount is kept
    // in full, and the further 1 is refused.
    sample.Gold = 5'000'000'000;
    auto &inventory = SignIn().Inventory;
    inventory.AddGold(1, false);
    EXPECT_EQ(inventory.GetItemAmount(GetItem(Gold)), 5'000'000'000);
}

TEST_F(PlayerInventoryTest, LoadsTheValidPartOfTheLoginData)
{
    struct Case {
        std::string json;
        Stacks stacks;
        int gold = 0;
    };
    // Builds 142 entries: ore at index 0, nulls up to 139, and two entries beyond the last slot,
    // which must be ignored together with their gold.
    std::string tooLong = R"([{"ItemId":1,"Amount":2})";
    for (int slot = 1; slot < 140; ++slot)
        tooLong += ",null";
    tooLong += R"(,{"ItemId":2,"Amount":2},{"ItemId":19,"Amount":7}])";

    auto snapshot = Snapshot(sample);
    // A null entry is an empty slot. Gold (item 19) goes to the balance and leaves its slot empty,
    // even if its amount is null. An unknown item or an entry that is no object ends the reading,
    // so the stacks before it survive and those after it are lost.
    for (const auto &[json, stacks, gold] : {
             Case{"", {}},
             Case{"{\"old\":1}", {}},
             Case{R"([null,{"ItemId":19,"Amount":7},{"ItemId":1,"Amount":2,"New":null}])",
                  {{}, {}, {{1, 2}}},
                  7},
             Case{R"([{"ItemId":1,"Amount":2},{"ItemId":9999,"Amount":1},{"ItemId":2,"Amount":1}])",
                  {{{1, 2}}}},
             Case{R"([{"ItemId":1,"Amount":2},"ore",{"ItemId":2,"Amount":1}])", {{{1, 2}}}},
             Case{R"([{"ItemId":19,"Amount":null},{"ItemId":2,"Amount":1}])", {{}, {{2, 1}}}},
             Case{tooLong, {{{1, 2}}}},
         }) {
        // The same snapshot is signed in again for each case, so nothing of the previous case may
        // remain.
        snapshot.InventoryJson = json;
        const auto &inventory = SignIn(snapshot).Inventory;
        EXPECT_EQ(inventory.Slots().Stacks(), stacks) << json;
        EXPECT_EQ(inventory.Gold(), gold) << json;
    }
}

TEST_F(PlayerInventoryTest, ShowsAStackInALockedSlotAlsoAfterTheSlotIsUnlocked)
{
    // Slot 44 is the first locked one, as 44 slots (0 to 43) are open without upgrades. A stack
    // there must stay visible, while the empty slot 45 shows as locked.
    sample.Inventory.Put(44, ItemStack{Ore, 3});
    const auto &inventory = SignIn().Inventory;
    EXPECT_EQ(inventory.GetSlot(44).SlotType, InventorySlotType::ItemSlot);
    EXPECT_EQ(inventory.GetSlot(45).SlotType, InventorySlotType::LockedSlot);
    game->upgrades.HandleNewUnlock(UpgradeType::upgrade_bank_space, 2);
    EXPECT_EQ(inventory.GetSlot(44).ItemAmount, 3);
    EXPECT_EQ(inventory.GetSlot(45).SlotType, InventorySlotType::EmptySlot);
}

TEST_F(PlayerInventoryTest, AddsOfflineProgressToFreedAndUnlockedSlots)
{
    FillSample();
    sample.Upgrades.Add(UpgradeType::upgrade_bank_space, 0);
    auto snapshot = Snapshot(sample);
    // The lists differ in length on purpose: an id without an amount (the shield) is skipped, and
    // so is an amount without an id.
    snapshot.SkillingOfflineProgress = {.ReceivedItemIds = {Spear, Helm, Shield},
                                        .ReceivedItemAmounts = {2, 3},
                                        .ItemsLost = {Tin},
                                        .ItemsLostAmounts = {1, 1}};
    const auto &slots = SignIn(snapshot).Inventory.Slots();
    // Losses are applied before gains, so the spear takes the slot freed by the tin and the helm
    // the unlocked slot 44.
    EXPECT_EQ(slots.SlotOf(Spear), sample.Inventory.SlotOf(Tin));
    EXPECT_EQ(slots.SlotOf(Helm), 44);
    EXPECT_FALSE(slots.Contains(Shield));

    // With no received items the losses are not applied either, so the tin stays.
    snapshot.SkillingOfflineProgress->ReceivedItemIds.clear();
    EXPECT_TRUE(SignIn(snapshot).Inventory.ContainsItem(Tin));
}

TEST_F(PlayerInventoryTest, CountsVariantsButRequiresOneStackToBeEnough)
{
    const int ghostly = ItemDatabase::TryGetItemIdOfCosmeticVariant(Ring, WeaponEffectType::Ghostly)->ItemId;
    // Amounts are powers of two, so each sum shows which stacks were counted: 15 = 1 + 2 + 4 + 8
    // includes everything but the 16 ghostly rings.
    sample = SamplePlayer(
        {{Ring, 1}, {ghostly, 16}, {Flaming(Ring), 2}, {EnchantedRing, 4}, {Flaming(EnchantedRing), 8}});
    const auto &inventory = SignIn().Inventory;
    const auto &ring = GetItem(Ring);
    EXPECT_EQ(inventory.GetItemAmount(ring, false, false), 1);
    EXPECT_EQ(inventory.GetItemAmount(ring, false, true), 3);
    EXPECT_EQ(inventory.GetItemAmount(ring, true, false), 5);
    EXPECT_EQ(inventory.GetItemAmount(ring, true, true), 15);
    EXPECT_EQ(inventory.GetItemAmount(GetItem(Flaming(Ring)), false, true), 2);

    // `HasEnoughOfItem` does not add stacks up: 5 rings are counted with these flags as 1 + 4, yet
    // 5 are not enough. The 16 ghostly rings, missing from the counts above, do satisfy it when
    // both flags are set.
    EXPECT_FALSE(inventory.HasEnoughOfItem(ring, 2, false, true));
    EXPECT_TRUE(inventory.HasEnoughOfItem(ring, 4, true, false));
    EXPECT_FALSE(inventory.HasEnoughOfItem(ring, 5, true, false));
    EXPECT_TRUE(inventory.HasEnoughOfItem(ring, 16, true, true));
    EXPECT_FALSE(inventory.HasEnoughOfItemOrItsCosmeticVariant(ring, 17, true));

    // The flaming stack holds only 2, so the request for 3 falls to the ghostly one.
    EXPECT_EQ(inventory.TryToGetCosmeticVariant(Ring, 3), ghostly);
    EXPECT_EQ(inventory.TryToGetCosmeticVariant(Ore, 1), std::nullopt);
    EXPECT_EQ(inventory.TryToGetEnchantedVariant(Ring, 4), EnchantedRing);
    EXPECT_EQ(inventory.TryToGetEnchantedVariant(Ring, 5), std::nullopt);
    EXPECT_EQ(inventory.TryToGetEnchantedCosmeticVariant(Ring, 5), Flaming(EnchantedRing));
    EXPECT_EQ(inventory.GetOwnedCosmeticVariantsOfItem(ring),
              ItemDatabase::GetItems({Flaming(Ring), ghostly}));
}

TEST_F(PlayerInventoryTest, StaysValidAfterTheGameDataIsReloaded)
{
    sample = SamplePlayer({{Ore, 2}, {Spear, 1}});
    auto &player = SignIn();
    player.Equipment.EquipItem(GetItem(Spear), 1);
    // Reloading replaces the item data while the spear is worn. Later calls fetch their items
    // anew, and the player's state has to match them by id; otherwise the ore would not join its
    // stack or the spear's bonus would remain.
    SampleData::Load();
    player.Inventory.AddItem(GetItem(Ore), 1, false);
    player.Equipment.UnequipItem(GetItem(Spear));
    EXPECT_EQ(player.Inventory.Slots().Stacks(), (Stacks{{{Ore, 3}}, {{Spear, 1}}}));
    EXPECT_EQ(player.EquipmentBonuses.TotalStrengthBonus(), 0);
}
