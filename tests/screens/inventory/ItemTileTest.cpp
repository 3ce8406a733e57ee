/*
 * Checks the inventory grid and its tiles: what they show, which drags and clicks lead to a
 * request, and how they behave while a request is pending. The player starts with ore in slot 0
 * and a helm in slot 1, and the expectations build on these positions. Most tests detect a request
 * by the loading popup, and the helper closes it so that the next attempt starts afresh. Changes
 * to a visible inventory reach the tiles with the next clock step.
 */
#include "screens/inventory/ItemTile.h"

#include <gtest/gtest.h>

#include "messages/ItemMessages.h"
#include "screens/inventory/InventoryPage.h"
#include "screens/items/ItemPopups.h"
#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/HardPopup.h"

namespace
{
enum : int { Ore = 1, Wood = 4, Helm = 15, Gold = ItemDatabase::GOLD_ITEM_ID };

class ItemTiles : public testing::Test
{
protected:
    ItemTiles()
    {
        UseEnglish();
        RegisterItemPopups(game.popups);
        root.SetActive(true);
    }
    // The tutorial stage is static and one test changes it, so it is put back for the tests that
    // follow.
    ~ItemTiles() override { TutorialState::SetStage(FTUEStage::Completed); }

    static const Item &Of(int itemId) { return ItemDatabase::GetItem(itemId); }
    /// Returns whether a request was sent since the last call.
    bool RequestWasSent()
    {
        const bool waiting = game.popups.PopupIsActive(HardPopup::LoadingPopup);
        game.popups.CloseAllActivePopups();
        return waiting;
    }
    // A drop on an equipment slot shows no loading popup, so this returns false there even though
    // a message goes out.
    bool DragSendsRequest(ItemSlotTile &from, ItemSlotTile &to)
    {
        from.pickUp();
        to.putDown();
        return RequestWasSent();
    }

    SignedInPlayer game{SamplePlayer({{Ore, 1234}, {Helm, 1}})};
    ViewModel root;
    ItemTile copy{&root};
    InventoryPage page{&root};
    Rows<ItemTile> &tiles = page.grid.tiles;
};
} // namespace

TEST_F(ItemTiles, ShowTheInventoryAndPurchasedSlots)
{
    EXPECT_EQ(tiles.Size(), 140u);
    EXPECT_EQ(tiles[0].square.Text(), "1.2K");
    EXPECT_EQ(tiles[0].name.Text(), "Copper ore");
    // Slots 0 to 43 are free to use at first. The second tier of the upgrade opens 44 and 45,
    // which makes 46 in total.
    EXPECT_TRUE(tiles[44].IsLocked());

    game.upgrades.HandleNewUnlock(UpgradeType::upgrade_bank_space, 2);
    Clock::Step(0.01);
    EXPECT_FALSE(tiles[45].IsLocked());
    EXPECT_TRUE(tiles[46].IsLocked());
    EXPECT_EQ(page.grid.usedSlots.Text(), "Space: 2/46");

    game.player.Inventory.RemoveItem(Of(Ore), 1234);
    Clock::Step(0.01);
    // Joined, so that the check fails if either the icon or the number is left over.
    EXPECT_EQ(tiles[0].square.Icon() + tiles[0].square.Text(), "");
    EXPECT_EQ(page.grid.usedSlots.Text(), "Space: 1/46");
}

TEST_F(ItemTiles, UpdateWhenShownAgain)
{
    page.SetActive(false);
    game.player.Inventory.AddItem(Of(Wood), 3, false);
    game.player.Inventory.ResetGold();
    game.player.Inventory.RemoveGold(1500);
    // Showing the page must refresh it at once: no clock step follows, and the changes were made
    // while it was hidden.
    page.SetActive(true);
    EXPECT_EQ(tiles[2].square.Text(), "3");
    EXPECT_EQ(page.gold.amount.Text(), "-1,500");
}

TEST_F(ItemTiles, PulseTheCoinOnlyForGold)
{
    game.player.Inventory.AddItem(Of(Wood), 3, true);
    Clock::Step(0.01);
    EXPECT_EQ(page.gold.coin.Scale(), 1);
    game.player.Inventory.AddItem(Of(Gold), 3, true);
    Clock::Step(0.01);
    // The coin grows to 1.15 and is back at its normal size 0.15 seconds later.
    EXPECT_EQ(page.gold.coin.Scale(), 1.15);
    Clock::Step(0.15);
    EXPECT_EQ(page.gold.coin.Scale(), 1);
}

TEST_F(ItemTiles, SendOnlyDragsThatMoveAnItem)
{
    // Slot 43 is the last unlocked one. The others send nothing because the target is locked, the
    // target is the source, or the source is empty.
    EXPECT_TRUE(DragSendsRequest(tiles[0], tiles[43]));
    EXPECT_FALSE(DragSendsRequest(tiles[0], tiles[44]));
    EXPECT_FALSE(DragSendsRequest(tiles[0], tiles[0]));
    EXPECT_FALSE(DragSendsRequest(tiles[5], tiles[0]));
}

TEST_F(ItemTiles, CopiesActOnTheSlotOfTheirItem)
{
    copy.SetupItem(&Of(Helm), 1, true);
    EXPECT_TRUE(DragSendsRequest(copy, tiles[0]));
    EXPECT_TRUE(DragSendsRequest(tiles[0], copy));
    // The helm already lies in slot 1, so this drag would move it onto itself.
    EXPECT_FALSE(DragSendsRequest(copy, tiles[1]));

    // The player owns no wood, so the copy has no slot to act on in either direction.
    copy.SetupItem(&Of(Wood), 1, true);
    EXPECT_FALSE(DragSendsRequest(copy, tiles[1]));
    EXPECT_FALSE(DragSendsRequest(tiles[1], copy));

    copy.SetupItem(&Of(Helm), 1, false);
    EXPECT_FALSE(DragSendsRequest(copy, tiles[0]));
    copy.square.rightClick();
    EXPECT_FALSE(RequestWasSent());
}

TEST_F(ItemTiles, EndADragWhenItsItemIsUsedUp)
{
    tiles[0].pickUp();
    // 1233 ore remain, so the drag goes on.
    game.player.Inventory.RemoveItem(Of(Ore), 1);
    Clock::Step(0.01);
    EXPECT_EQ(ItemSlotTile::Carried(), &tiles[0]);

    game.player.Inventory.RemoveItem(Of(Ore), 1233);
    // The wood is added before the grid updates and can take the slot that the ore has freed. The
    // drop must not move it in place of the ore.
    game.player.Inventory.AddItem(Of(Wood), 1, false);
    Clock::Step(0.01);
    tiles[7].putDown();
    EXPECT_FALSE(RequestWasSent());
}

TEST_F(ItemTiles, AllowASecondAttemptAfterTheServerIgnoredADrop)
{
    EXPECT_FALSE(DragSendsRequest(tiles[1], page.equipment.UISlot(EquipmentSlot::Head)))
        << "drops show no loading popup";
    EXPECT_EQ(game.sent.Take<EquipItemMessage>().ItemId, Helm);
    // The drop is still unanswered, so a second request for the item is held back until the server
    // has acknowledged the first.
    tiles[1].square.rightClick();
    EXPECT_FALSE(RequestWasSent());
    EXPECT_TRUE(game.sent.IsEmpty());
    game.AcknowledgeRequests();
    tiles[1].square.rightClick();
    EXPECT_TRUE(RequestWasSent());
}

TEST_F(ItemTiles, OnlyReportClicksWhileAnItemIsBeingChosen)
{
    auto &helm = tiles[1];
    int reported = 0;
    const auto clicks = helm.OnClick.Subscribe([&](ItemTile &) { ++reported; });
    const auto rightClickSendsRequest = [&] {
        helm.square.rightClick();
        return RequestWasSent();
    };

    // With false as the second argument, one click is reported without acting, and the next acts
    // as usual. With true, this lasts until it is switched off.
    helm.SetExternalActivation(true, false);
    EXPECT_FALSE(rightClickSendsRequest());
    EXPECT_TRUE(rightClickSendsRequest());
    helm.SetExternalActivation(true, true);
    EXPECT_FALSE(rightClickSendsRequest());
    EXPECT_FALSE(rightClickSendsRequest());
    // All four right clicks were reported, whether or not they also sent a request.
    EXPECT_EQ(reported, 4);

    helm.SetExternalActivation(false, false);
    // In this tutorial stage a right click is neither sent nor reported, while a left click still
    // is.
    TutorialState::SetStage(FTUEStage{});
    EXPECT_FALSE(rightClickSendsRequest());
    EXPECT_EQ(reported, 4);
    helm.square.click();
    EXPECT_EQ(reported, 5);
}
