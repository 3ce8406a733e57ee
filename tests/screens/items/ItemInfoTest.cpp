#include <gtest/gtest.h>

#include "data/skilling/TaskDatabase.h"
#include "screens/inventory/InventoryPage.h"
#include "screens/inventory/RemotePlayerEquipmentSlot.h"
#include "screens/items/InventoryItemHoverPopup.h"
#include "screens/items/ItemImagePopup.h"
#include "screens/items/ItemPopups.h"
#include "tests/SampleItems.h"
#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"

using namespace SampleItems;

namespace
{
constexpr int HearthEarrings = 676;

class ItemInformation : public testing::Test
{
protected:
    ItemInformation()
    {
        UseEnglish();
        RegisterItemPopups(game.popups);
        root.SetActive(true);
    }
    ~ItemInformation() override { TutorialState::SetStage(FTUEStage::Completed); }

    static const Item &Of(int itemId) { return ItemDatabase::GetItem(itemId); }
    template<class Popup>
    Popup &The() const
    {
        return *game.popups.GetPopup<Popup>();
    }
    /// The ids of the items shown in the hover popup and in the info popup, or 0 for a closed popup.
    std::pair<int, int> ShownItems() const
    {
        const auto &hover = The<InventoryItemHoverPopup>();
        const auto &info = The<ItemInfoPopup>();
        return {hover.IsOpen() ? hover.AttachedItem()->ItemId : 0, info.IsOpen() ? info.Item()->ItemId : 0};
    }

    SignedInPlayer game{SamplePlayer({{Ore, 1234}, {Helm, 1}, {CookedFish, 2}})};
    ViewModel root;
    InventoryPage page{&root};
    ItemSlotTile &ore = page.grid.tiles[0];
    ItemSlotTile &helm = page.grid.tiles[1];
};
} // namespace

TEST_F(ItemInformation, FollowsThePointerAndTheItemBelow)
{
    ore.inspect(true, false);
    EXPECT_EQ(ShownItems(), std::pair(int(Ore), 0));
    helm.inspect(true, false);
    ore.inspect(false, false); // views may report later that the pointer has left
    EXPECT_EQ(ShownItems(), std::pair(int(Helm), 0));

    game.player.Inventory.RemoveItem(Of(Helm), 1);
    Clock::Step(0.01);
    EXPECT_EQ(ShownItems(), std::pair(0, 0));
    game.player.Inventory.AddItem(Of(Coal), 3, false);
    Clock::Step(0.01);
    EXPECT_EQ(ShownItems(), std::pair(int(Coal), 0));
    root.SetActive(false);
    EXPECT_EQ(ShownItems(), std::pair(0, 0));
}

TEST_F(ItemInformation, ClosesOnClickOrDragAndStaysClosedInTheTutorial)
{
    ore.inspect(true, false);
    ore.square.click();
    EXPECT_EQ(ShownItems(), std::pair(0, 0));
    ore.inspect(true, false);
    ore.pickUp();
    helm.inspect(true, false);
    EXPECT_EQ(ShownItems(), std::pair(0, 0));
    ore.cancelMove();

    TutorialState::SetStage(FTUEStage{});
    helm.inspect(true, false);
    EXPECT_EQ(ShownItems(), std::pair(0, 0));
    EXPECT_FALSE(game.popups.PopupIsActive(HardPopup::InventoryItemHoverPopup));
}

TEST_F(ItemInformation, LongTouchIsNoClick)
{
    int presses = 0;
    const auto counting = page.grid.tiles[0].OnClick.Subscribe([&](ItemTile &) { ++presses; });
    ore.square.press(true);
    ore.inspect(true, true);
    ore.square.click();
    EXPECT_EQ(presses, 0);

    ore.square.press(true);
    ore.inspect(true, true);
    ore.square.press(false); // the finger was lifted outside the tile
    ore.square.press(true);
    ore.square.click();
    EXPECT_EQ(presses, 1);
}

TEST_F(ItemInformation, ShowsTheHealingOfFoodInAFight)
{
    auto &hover = Popups::Open<InventoryItemHoverPopup>(&Of(CookedFish), QRectF(), true);
    EXPECT_EQ(hover.nameText.Text(), "Seared brookfin (<color=#33D9B2>+4</color>)");
    game.player.Inventory.AddItem(Of(HearthEarrings), 1, false);
    game.player.Equipment.EquipItem(Of(HearthEarrings), 1);
    Popups::Open<InventoryItemHoverPopup>(&Of(CookedFish), QRectF(), true);
    EXPECT_EQ(hover.nameText.Text(), "Seared brookfin (<color=#33D9B2>+5</color>)");
}

TEST_F(ItemInformation, MonsterDetailsReplaceAllItemDetails)
{
    auto &info = Popups::Prepare<ItemInfoPopup>();
    info.InitializeItem({}, Of(Spear), true, true);
    EXPECT_TRUE(info.details.value.IsVisible());

    const auto *rat = TaskDatabase::FindTaskIf(TaskType::Combat, [](const JobTask &) { return true; });
    ASSERT_TRUE(rat);
    info.InitializeEnemy({}, *rat, false);
    EXPECT_FALSE(info.UseBlockingBackground);
    EXPECT_FALSE(info.details.value.IsVisible() || info.details.description.IsVisible());
    EXPECT_EQ(info.details.image.Icon(), "Combat/" + rat->Name);
    game.popups.OnWindowPress();
    EXPECT_FALSE(info.IsOpen());
}

TEST_F(ItemInformation, ClicksToggleTheDetailsPerSlot)
{
    RemotePlayerEquipmentSlot head(&root, EquipmentSlot::Head), hand(&root, EquipmentSlot::RightHand);
    head.SetItemSprite(&Of(Helm), false);
    hand.SetItemSprite(&Of(Spear), false);
    head.square.click();
    EXPECT_EQ(ShownItems(), std::pair(0, int(Helm)));
    hand.square.click();
    EXPECT_EQ(ShownItems(), std::pair(0, int(Spear)));
    head.square.click();
    EXPECT_EQ(ShownItems(), std::pair(0, int(Helm)));
    head.square.click();
    EXPECT_EQ(ShownItems(), std::pair(0, 0));
}

TEST_F(ItemInformation, RestartsTheAnimationForTheNextFood)
{
    auto &picture = Popups::Prepare<ItemImagePopup>();
    picture.Initialize(Of(CookedFish), "5 / 10");
    picture.DoItemAnimationAsync(2, {});
    Clock::Step(1);
    picture.DoItemAnimationAsync(2, {});
    Clock::Step(1.5);
    EXPECT_TRUE(picture.IsOpen());
    Clock::Step(0.6);
    EXPECT_FALSE(picture.IsOpen());
    EXPECT_EQ(picture.content.Alpha(), 1);
}
