#include <QQuickItem>
#include <QTest>

#include "engine/LocalizationManager.h"
#include "screens/inventory/InventoryManagementPopup.h"
#include "session/ReceivedMessages.h"
#include "tests/Texts.h"
#include "tests/stories/inventory/InventoryStory.h"

namespace
{
enum : int { Ore = 1, Spear = 13, Helm = 15, Boots = 18, Shield = 37, Greatsword = 174, Arrows = 260 };

class InventoryScreensStory : public InventoryStory
{
protected:
    void PictureEverywhere(const QString &name)
    {
        const auto takeBoth = [&](const QString &device) {
            Open(Content::Inventory);
            TakeScreenshotNow("inventory-" + name + device);
            Open(Content::HomePage);
            TakeScreenshotNow("side-panel-" + name + device);
        };
        takeBoth("");
        Window().resize(1720, 720);
        takeBoth("-wide");
        UsePhone();
        takeBoth("-phone");
    }
};
} // namespace

TEST_F(InventoryScreensStory, TheMouseMovesEquipsAndSortsItems)
{
    Begin({{Ore, 1200}, {Spear, 2}, {Shield, 1}, {Arrows, 1500}, {Greatsword, 1}, {Boots, 1}});

    Input().Hover(Tile(0));
    EXPECT_TRUE(StepUntil([&] { return Sees("Copper ore"); }));
    TakeScreenshotNow("inventory-hover");

    Input().Drag(Tile(0), Tile(20));
    ASSERT_TRUE(WaitForResponse([&] { return ItemInSlot(20) == Ore && ItemInSlot(0) == 0; }));
    Input().Drag(Tile(1), Tile(20));
    ASSERT_TRUE(WaitForResponse([&] { return ItemInSlot(20) == Spear && ItemInSlot(1) == Ore; }));
    Input().Drag(Tile(1), Tile(PlayerInventory::GetUnlockedInventorySpace()));
    EXPECT_FALSE(IsLoadingPopupOpen());

    Input().Click(Tile(3), Qt::RightButton);
    ASSERT_TRUE(WaitForResponse([&] { return EquipmentTile(EquipmentSlot::Ammunition).Text() == "1,500"; }));
    Input().Click(Tile(2), Qt::RightButton);
    ASSERT_TRUE(WaitForResponse([&] { return EquippedItem(EquipmentSlot::LeftHand) == Shield; }));

    Input().BeginDrag(Tile(20), Input().At(EquipmentTile(EquipmentSlot::Gloves)) + QPoint(30, 30));
    EXPECT_TRUE(Page().equipment.UISlot(EquipmentSlot::RightHand).IsHighlighted());
    TakeScreenshotNow("inventory-drag");
    Input().EndDrag(Input().At(EquipmentTile(EquipmentSlot::RightHand)));
    ASSERT_TRUE(WaitForResponse([&] { return EquippedItem(EquipmentSlot::RightHand) == Spear; }));
    EXPECT_EQ(Tile(20).Text(), "1");
    EXPECT_FALSE(Page().equipment.UISlot(EquipmentSlot::RightHand).IsHighlighted());

    Input().Click(Tile(5), Qt::RightButton);
    EXPECT_EQ(Message(),
              LocalizationManager::GetLocalizedValue("level_requirement_not_met_for_equip", "Mining", "15"));
    AdvanceTime(0.6); // a new message popup ignores keys for half a second
    Input().Type(Qt::Key_Escape);
    AdvanceTime(0.2);

    Input().Drag(EquipmentTile(EquipmentSlot::LeftHand), Tile(10));
    ASSERT_TRUE(WaitForResponse([&] { return EquippedItem(EquipmentSlot::LeftHand) == 0; }));
    Input().Click(EquipmentTile(EquipmentSlot::Ammunition), Qt::RightButton);
    ASSERT_TRUE(WaitForResponse([&] { return EquippedItem(EquipmentSlot::Ammunition) == 0; }));
    Input().Click(EquipmentTile(EquipmentSlot::RightHand));
    ASSERT_TRUE(WaitForResponse([&] { return EquippedItem(EquipmentSlot::RightHand) == 0; }));
    ExpectServersInventory();

    Input().Click(Grid().sort);
    AdvanceTime(0.2);
    Input().Click(Popup<InventoryManagementPopup>().sort);
    AdvanceTime(0.2);
    Input().Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(WaitForResponse([&] { return ItemInSlot(20) == 0 && ItemInSlot(5) == Ore; }));
    ExpectServersInventory();
}

TEST_F(InventoryScreensStory, ADoubleClickDoesNotEquipTheItemAgain)
{
    ysolde->Equipment.PutOn(ItemDatabase::GetItem(Shield));
    Begin({{Greatsword, 1}});
    Input().Click(Tile(0), Qt::RightButton);
    ASSERT_TRUE(WaitForResponse([&] { return EquippedItem(EquipmentSlot::RightHand) == Greatsword; }));
    ASSERT_EQ(ItemInSlot(0), Shield);
    Input().Click(Tile(0), Qt::RightButton);
    Synchronize();
    EXPECT_EQ(EquippedItem(EquipmentSlot::RightHand), Greatsword);
    EXPECT_EQ(ItemInSlot(0), Shield);
}

TEST_F(InventoryScreensStory, RepeatedDropsDoNotEndTheConnection)
{
    ysolde->Equipment.PutOn(ItemDatabase::GetItem(Shield));
    Begin({{Greatsword, 1}, {Helm, 1}});
    const auto drop = [&](size_t slot) {
        Grid().tiles[slot].pickUp();
        Page().equipment.UISlot(EquipmentSlot::Body).putDown();
    };

    // No frame runs between these actions, so no response arrives, as on a slow connection.
    drop(0);
    drop(0);
    Tile(0).rightClick();
    EquipmentTile(EquipmentSlot::LeftHand).click();
    EXPECT_FALSE(IsLoadingPopupOpen());
    drop(1);
    ASSERT_TRUE(WaitForResponse(
        [&] { return !NetworkClient::IsConnected() || EquippedItem(EquipmentSlot::Head) == Helm; }));
    ASSERT_TRUE(NetworkClient::IsConnected());
    EXPECT_EQ(EquippedItem(EquipmentSlot::RightHand), Greatsword);

    EquipmentTile(EquipmentSlot::Head).click();
    ASSERT_TRUE(WaitForResponse([&] { return EquippedItem(EquipmentSlot::Head) == 0; }));
    ExpectServersInventory();
}

TEST_F(InventoryScreensStory, RepeatedRequestsAfterATimeoutDoNotEndTheConnection)
{
    Begin({{Helm, 1}});
    for (auto *itemSlot : {&Tile(0), &EquipmentTile(EquipmentSlot::Head)}) {
        ReceivedMessages::Pause();
        itemSlot->rightClick();
        AdvanceTime(6);
        ASSERT_FALSE(IsLoadingPopupOpen());
        itemSlot->rightClick();
        ReceivedMessages::Resume();
        ExpectSynchronized();
        AdvanceTime(0.5);
    }
    EXPECT_EQ(ItemInSlot(0), Helm);
}

TEST_F(InventoryScreensStory, APopupBlocksDrags)
{
    Begin({{Ore, 1200}, {Spear, 2}});
    Click(Tile(0));
    AdvanceTime(0.3);
    Input().Drag(Tile(1), Tile(20));
    game->popups.CloseAllActivePopups();
    Synchronize();
    EXPECT_EQ(ItemInSlot(1), Spear);
}

TEST_F(InventoryScreensStory, ADragScrollsToHiddenSlotsInTheSidePanel)
{
    ysolde->Upgrades.Set(UpgradeType::upgrade_bank_space, 95);
    Begin({{Ore, 5}, {Helm, 1}});
    Open(Content::HomePage);
    Input().Click(Tile(1), Qt::RightButton);
    ASSERT_TRUE(WaitForResponse([&] { return ItemInSlot(1) == 0; }));

    Input().BeginDrag(Tile(0), {Input().At(Tile(0)).x(), Window().height() - 10});
    const int last = PlayerInventory::GetSlotCount() - 1;
    ASSERT_TRUE(StepUntil([&] {
        AdvanceTime(0.2);
        const int y = Input().At(Tile(last)).y();
        return y > 0 && y < Window().height() - 50;
    }));
    AdvanceTime(0.5);
    Input().EndDrag(Input().At(Tile(last)));
    ASSERT_TRUE(WaitForResponse([&] { return ItemInSlot(last) == Ore; }));
    ExpectServersInventory();
}

TEST_F(InventoryScreensStory, TheKeyboardMovesAndEquipsItems)
{
    Begin({{Ore, 5}, {Helm, 1}, {Shield, 1}});
    ASSERT_TRUE(Input().TabTo(Tile(0)));
    EXPECT_TRUE(StepUntil([&] { return Sees("Copper ore"); }));
    TakeScreenshotNow("inventory-keyboard");

    Input().Type(Qt::Key_Space);
    Input().Type(Qt::Key_Right, 3);
    Input().Type(Qt::Key_Space);
    ASSERT_TRUE(WaitForResponse([&] { return ItemInSlot(3) == Ore; }));

    Input().Type(Qt::Key_Left);
    Input().Type(Qt::Key_Space);
    Input().Type(Qt::Key_Escape);
    EXPECT_FALSE(ItemSlotTile::Carried());
    Input().Type(Qt::Key_Menu);
    ASSERT_TRUE(WaitForResponse([&] { return EquippedItem(EquipmentSlot::LeftHand) == Shield; }));

    Input().Type(Qt::Key_Left);
    Input().Type(Qt::Key_Space);
    ASSERT_TRUE(Input().TabTo(EquipmentTile(EquipmentSlot::Earrings)));
    Input().Type(Qt::Key_Space);
    ASSERT_TRUE(WaitForResponse([&] { return EquippedItem(EquipmentSlot::Head) == Helm; }));

    Input().Type(Qt::Key_Down);
    Input().Type(Qt::Key_Right, 3);
    Input().Type(Qt::Key_Return);
    ASSERT_TRUE(WaitForResponse([&] { return EquippedItem(EquipmentSlot::LeftHand) == 0; }));
    ExpectServersInventory();
}

TEST_F(InventoryScreensStory, ASlowSwipeScrollsAndMovesNoItem)
{
    Begin({{Ore, 5}});
    UsePhone();
    Open(Content::HomePage);
    const auto before = Input().At(Tile(0));
    Input().Touch(before);
    Input().Slide(before - QPoint(0, 60));
    Input().Slide(before);
    AdvanceTime(0.5);
    QTest::qWait(500); // tooltips wait in real time
    EXPECT_FALSE(Sees("Copper ore")) << "a swipe opens no tooltip";
    Input().Slide(before - QPoint(0, 60));
    EXPECT_FALSE(ItemSlotTile::Carried());
    EXPECT_LT(Input().At(Tile(0)).y(), before.y());
    Input().Lift();
}

TEST_F(InventoryScreensStory, ASwipeFromElsewhereMovesNoItem)
{
    Begin({{Ore, 5}, {Helm, 1}});
    const auto button = Input().At(Grid().sort), emptyPlace = button - QPoint(60, 0);
    for (const auto begin : {button, emptyPlace}) {
        Input().Touch(begin);
        Input().Slide(Input().At(Tile(0)));
        Input().Slide(Input().At(Tile(1)));
        EXPECT_FALSE(ItemSlotTile::Carried());
        Input().Lift();
    }
    Input().Tap(Tile(1));
    EXPECT_TRUE(game->popups.PopupIsActive(HardPopup::InventoryItemInteractionPopup));
}

TEST_F(InventoryScreensStory, AnItemCanBeDraggedAsSoonAsItAppears)
{
    ysolde->Equipment.PutOn(ItemDatabase::GetItem(Shield));
    Begin({{Greatsword, 1}});
    Input().Click(Tile(0), Qt::RightButton);
    ASSERT_TRUE(WaitForResponse([&] { return ItemInSlot(0) == Shield; }));
    Input().BeginDrag(Tile(0), Input().At(Tile(0)) + QPoint(20, 0));
    Input().EndDrag(Input().At(Tile(5)));
    EXPECT_TRUE(WaitForResponse([&] { return ItemInSlot(5) == Shield; }));
}

TEST_F(InventoryScreensStory, ThePetsTabIsWiderOnAPhone)
{
    constexpr int pet = 747;
    Begin({{Ore, 5}, {pet, 1}});
    UsePhone();
    const auto showsSevenColumns = [&](EquipmentTab tab) {
        Page().equipmentTabs.OpenTabByType(tab);
        AdvanceTime(0.2);
        TakeScreenshotNow("inventory-phone-tab-" + QString::number(int(tab)));
        return Tile(0).Bounds().top() == Tile(6).Bounds().top();
    };
    EXPECT_FALSE(showsSevenColumns(EquipmentTab::Pets));
    EXPECT_TRUE(showsSevenColumns(EquipmentTab::Equipment)) << "the inventory has seven columns again";
}

TEST_F(InventoryScreensStory, TouchScrollsDragsAndHolds)
{
    Begin({{Ore, 5}, {Helm, 1}});
    UsePhone();
    AdvanceTime(0.2);

    Input().Tap(Tile(1));
    EXPECT_FALSE(IsLoadingPopupOpen()) << "a tap is not a right click";
    game->popups.CloseAllActivePopups();
    AdvanceTime(0.2);

    Input().Touch(Input().At(Tile(1)));
    Input().Slide(Input().At(EquipmentTile(EquipmentSlot::Head)));
    Input().Lift();
    ASSERT_TRUE(WaitForResponse([&] { return EquippedItem(EquipmentSlot::Head) == Helm; }));
    Input().Tap(EquipmentTile(EquipmentSlot::Head));
    ASSERT_TRUE(WaitForResponse([&] { return ItemInSlot(1) == Helm; }));

    Open(Content::HomePage);
    Input().Touch(Input().At(Tile(0)));
    ASSERT_TRUE(StepUntil([&] { return Sees("Copper ore"); }));
    AdvanceTime(0.5);
    Input().Slide(Input().At(Tile(12)));
    Input().Lift();
    ASSERT_TRUE(WaitForResponse([&] { return ItemInSlot(12) == Ore; }));

    const auto before = Input().At(Tile(12));
    Input().Touch(before);
    Input().Slide(Input().At(Tile(0)));
    EXPECT_FALSE(ItemSlotTile::Carried());
    EXPECT_LT(Input().At(Tile(12)).y(), before.y());
    Input().Lift();

    const auto between = Input().At(Tile(20)).y();
    Input().Touch(before);
    Input().Slide(before - QPoint(0, 90));
    Input().Lift();
    EXPECT_LT(Input().At(Tile(20)).y(), between) << "the list has scrolled";

    // In the phone layout, dragging with a mouse must not move an item.
    const auto below = Input().At(Tile(20));
    Input().BeginDrag(Tile(12), below);
    EXPECT_FALSE(ItemSlotTile::Carried());
    Input().EndDrag(below);
    EXPECT_EQ(ItemInSlot(12), Ore);
    ExpectServersInventory();
}

TEST_F(InventoryScreensStory, ATapSoonAfterALongTouchOpensTheItem)
{
    Begin({{Ore, 5}, {Helm, 1}});
    Input().Touch(Input().At(Tile(0)));
    ASSERT_TRUE(StepUntil([&] { return Sees("Copper ore"); }));
    Input().Lift();
    EXPECT_FALSE(game->popups.PopupIsActive(HardPopup::InventoryItemInteractionPopup));

    Input().Touch(Input().At(Tile(1)));
    Input().Lift();
    EXPECT_TRUE(game->popups.PopupIsActive(HardPopup::InventoryItemInteractionPopup));
}

TEST_F(InventoryScreensStory, ShowsAnEmptyInventory)
{
    Begin({});
    EXPECT_TRUE(Sees("Ysolde"));
    EXPECT_TRUE(Sees("Space: 0 / 44"));
    PictureEverywhere("empty");
}

class FullInventoryStory : public InventoryScreensStory
{
protected:
    void SetUp() override
    {
        InventoryScreensStory::SetUp();
        ysolde->Gold = 128'400;
        ysolde->SetLevel(Skill::Health, 56);
        ysolde->Health = 46;
        for (const int worn : {15, 16, 18, 23, 25, 28, 37, 38, 39, 40, 43, 260, 560, 676, 747})
            ysolde->Equipment.PutOn(ItemDatabase::GetItem(worn));
        ysolde->Equipment.AmmunitionAmount = 12'480;
        std::vector<ItemStack> stacks;
        for (const int item : {1,   2,   72,  31,  3,   4,   5,   6,  7,   8,   30,  12,  34,  169, 26,
                               21,  22,  436, 443, 450, 229, 226, 9,  273, 740, 48,  267, 700, 171, 176,
                               177, 110, 115, 68,  69,  66,  74,  75, 685, 691, 801, 337, 750, 41})
            stacks.push_back({item, ItemDatabase::GetItem(item).EquipmentSlot == EquipmentSlot::None
                                        ? 2400 / item + 1
                                        : 1});
        Begin(stacks);
        AdvanceTime(0.6);
    }
};

TEST_F(FullInventoryStory, ShowsAFullInventory)
{
    EXPECT_TRUE(Sees("46 / 56"));
    EXPECT_TRUE(Sees("128.4K"));
    EXPECT_TRUE(Sees("128,400"));
    EXPECT_TRUE(Sees("Space: 44 / 44"));
    PictureEverywhere("full");
}

TEST_F(FullInventoryStory, FitsLongTexts)
{
    UseLongTexts();
    PictureEverywhere("long");
    UseEnglish();
}

TEST_F(FullInventoryStory, BonusesDoNotBreakLongWords)
{
    const auto expectThreeWholeCards = [&] {
        AdvanceTime(0.2);
        int cards = 0;
        const std::function<void(const QQuickItem &)> check = [&](const QQuickItem &item) {
            if (item.inherits("QQuickText") && item.isVisible() &&
                item.property("markup").toString().contains("</b> ") && item.property("lineCount") == 3)
                cards += item.property("contentWidth").toDouble() <= item.width();
            for (const auto *child : item.childItems())
                check(*child);
        };
        check(*Window().contentItem());
        EXPECT_EQ(cards, 3);
    };
    const auto mouseHint = LocalizationManager::GetLocalizedValue("how_to_wear_items");
    EXPECT_TRUE(Sees(mouseHint.c_str()));
    UseLongTexts();
    expectThreeWholeCards();
    UsePhone();
    expectThreeWholeCards();
    UseEnglish();
    expectThreeWholeCards();
    EXPECT_FALSE(Sees(mouseHint.c_str()));
}
