#include "engine/LocalizationManager.h"
#include "screens/inventory/InventoryPage.h"
#include "screens/inventory/InventorySidePanel.h"
#include "state/player/PlayerData.h"
#include "tests/Hand.h"
#include "tests/Texts.h"
#include "tests/stories/Story.h"
#include "ui/navigation/GameFrame.h"
#include "ui/popups/ConfirmationPopup.h"

namespace
{
enum : int { Ore = 1, Spear = 13, Helm = 15, Boots = 18, Shield = 37, Greatsword = 174, Arrows = 260 };

/// Plays with the items through the window, as a player does.
class InventoryScreensStory : public Story
{
protected:
    /// With these stacks from slot 0 on.
    void Begin(const std::vector<ItemStack> &stacks)
    {
        for (const auto &[itemId, amount] : stacks)
            ASSERT_TRUE(ysolde->AddItem(itemId, amount));
        Play(*ysolde);
        game->popups.CloseAllActivePopups();
        Open(Content::Inventory);
        hand.emplace(Window());
    }

    void SetUp() override
    {
        Story::SetUp();
        ysolde = &AddPlayer("Ysolde");
        ysolde->Inventory = {};
        ysolde->Gold = 0;
    }

    void Open(Content content)
    {
        Frame().navigation.SelectTab(content);
        Pass(0.5);
    }

    GameFrame &Frame() { return *static_cast<GameFrame *>(NavigationManager::Instance().Above()); }
    InventoryPage &Page() { return dynamic_cast<InventoryPage &>(*Frame().navigation.ActivePage()); }
    InventoryGrid &Grid()
    {
        if (Frame().navigation.ActiveContent() == Content::Inventory)
            return Page().grid;
        return dynamic_cast<InventorySidePanel &>(Frame().sidePanel[0]).grid;
    }
    Widget &Tile(int slot) { return Grid().tiles[size_t(slot)].square; }
    Widget &Worn(EquipmentSlot slot) { return Page().equipment.UISlot(slot).square; }

    /// What the screens show; 0 for nothing.
    int InTile(int slot) { return IdOf(Grid().tiles[size_t(slot)]); }
    int InWorn(EquipmentSlot slot) { return IdOf(Page().equipment.UISlot(slot)); }
    static int IdOf(const ItemPlace &place) { return place.Item() ? place.Item()->ItemId : 0; }

    bool IsWaiting() const { return game->popups.PopupIsActive(HardPopup::LoadingPopup); }
    /// Waits until that has happened and the game is free again.
    bool Then(const std::function<bool()> &happened)
    {
        const bool inTime = StepUntil([&] { return happened() && !IsWaiting(); });
        Pass(0.05); // the keyboard comes back from the loading popup
        return inTime;
    }

    void ExpectTheServersCopy()
    {
        Pass(0.1);
        for (int slot = 0; slot < PlayerInventory::GetSlotCount(); ++slot) {
            const auto kept = ysolde->Inventory.At(slot, PlayerInventory::GetUnlockedInventorySpace());
            EXPECT_EQ(InTile(slot), kept.Item ? kept.Item->ItemId : 0) << slot;
            EXPECT_EQ(Grid().tiles[size_t(slot)].ItemAmount(), kept.ItemAmount) << slot;
        }
        EXPECT_EQ(PlayerData::Instance().Equipment.Worn(), ysolde->Equipment);
        EXPECT_TRUE(NetworkClient::IsConnected());
    }

    void PictureEverywhere(const QString &name)
    {
        const auto takeBoth = [&](const QString &device) {
            Open(Content::Inventory);
            Picture("inventory-" + name + device);
            Open(Content::HomePage);
            Picture("side-panel-" + name + device);
        };
        takeBoth("");
        Window().resize(1720, 720);
        takeBoth("-wide");
        UsePhone();
        takeBoth("-phone");
    }

    Player *ysolde = nullptr;
    std::optional<Hand> hand;
};
} // namespace

TEST_F(InventoryScreensStory, TheMouseMovesWearsTakesOffAndSorts)
{
    Begin({{Ore, 1200}, {Spear, 2}, {Shield, 1}, {Arrows, 1500}, {Greatsword, 1}, {Boots, 1}});

    hand->Hover(Tile(0));
    EXPECT_TRUE(StepUntil([&] { return hand->Sees("Copper ore"); }));
    Picture("inventory-hover");

    hand->Drag(Tile(0), Tile(20));
    ASSERT_TRUE(Then([&] { return InTile(20) == Ore && InTile(0) == 0; }));
    hand->Drag(Tile(1), Tile(20));
    ASSERT_TRUE(Then([&] { return InTile(20) == Spear && InTile(1) == Ore; }));
    hand->Drag(Tile(1), Tile(PlayerInventory::GetUnlockedInventorySpace()));
    EXPECT_FALSE(IsWaiting());

    hand->Click(Tile(3), Qt::RightButton);
    ASSERT_TRUE(Then([&] { return Worn(EquipmentSlot::Ammunition).Text() == "1,500"; }));
    hand->Click(Tile(2), Qt::RightButton);
    ASSERT_TRUE(Then([&] { return InWorn(EquipmentSlot::LeftHand) == Shield; }));

    hand->BeginDrag(Tile(20), hand->At(Worn(EquipmentSlot::Gloves)) + QPoint(30, 30));
    EXPECT_TRUE(Page().equipment.UISlot(EquipmentSlot::RightHand).IsLit());
    Picture("inventory-drag");
    hand->EndDrag(hand->At(Worn(EquipmentSlot::RightHand)));
    ASSERT_TRUE(Then([&] { return InWorn(EquipmentSlot::RightHand) == Spear; }));
    EXPECT_EQ(Tile(20).Text(), "1");
    EXPECT_FALSE(Page().equipment.UISlot(EquipmentSlot::RightHand).IsLit());

    hand->Click(Tile(5), Qt::RightButton);
    EXPECT_EQ(Message(),
              LocalizationManager::GetLocalizedValue("level_requirement_not_met_for_equip", "Mining", "15"));
    hand->Type(Qt::Key_Escape);
    Pass(0.2);

    hand->Drag(Worn(EquipmentSlot::LeftHand), Tile(10));
    ASSERT_TRUE(Then([&] { return InWorn(EquipmentSlot::LeftHand) == 0; }));
    hand->Click(Worn(EquipmentSlot::Ammunition), Qt::RightButton);
    ASSERT_TRUE(Then([&] { return InWorn(EquipmentSlot::Ammunition) == 0; }));
    hand->Click(Worn(EquipmentSlot::RightHand));
    ASSERT_TRUE(Then([&] { return InWorn(EquipmentSlot::RightHand) == 0; }));
    ExpectTheServersCopy();

    hand->Click(Grid().sort);
    Pass(0.2);
    hand->Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(Then([&] { return InTile(20) == 0 && InTile(5) == Ore; }));
    ExpectTheServersCopy();
}

TEST_F(InventoryScreensStory, ImpatienceAfterADropDoesNotEndTheConnection)
{
    ysolde->Equipment.PutOn(ItemDatabase::GetItem(Shield));
    Begin({{Greatsword, 1}, {Helm, 1}});
    const auto drop = [&](size_t slot) {
        Grid().tiles[slot].pickUp();
        Page().equipment.UISlot(EquipmentSlot::Body).putDown();
    };

    // No frame passes, so no answer arrives: a slow link.
    drop(0);
    drop(0);
    Tile(0).rightClick();
    Worn(EquipmentSlot::LeftHand).click();
    EXPECT_FALSE(IsWaiting());
    drop(1);
    ASSERT_TRUE(Then([&] { return !NetworkClient::IsConnected() || InWorn(EquipmentSlot::Head) == Helm; }));
    ASSERT_TRUE(NetworkClient::IsConnected());
    EXPECT_EQ(InWorn(EquipmentSlot::RightHand), Greatsword);

    Worn(EquipmentSlot::Head).click();
    ASSERT_TRUE(Then([&] { return InWorn(EquipmentSlot::Head) == 0; }));
    ExpectTheServersCopy();
}

TEST_F(InventoryScreensStory, BesideAnotherPageADragScrollsToSlotsOutOfSight)
{
    ysolde->Upgrades.Set(UpgradeType::upgrade_bank_space, 95);
    Begin({{Ore, 5}, {Helm, 1}});
    Open(Content::HomePage);
    hand->Click(Tile(1), Qt::RightButton);
    ASSERT_TRUE(Then([&] { return InTile(1) == 0; }));

    hand->BeginDrag(Tile(0), {hand->At(Tile(0)).x(), Window().height() - 10});
    const int last = PlayerInventory::GetSlotCount() - 1;
    ASSERT_TRUE(StepUntil([&] {
        Pass(0.2);
        const int y = hand->At(Tile(last)).y();
        return y > 0 && y < Window().height() - 50;
    }));
    Pass(0.5);
    hand->EndDrag(hand->At(Tile(last)));
    ASSERT_TRUE(Then([&] { return InTile(last) == Ore; }));
    ExpectTheServersCopy();
}

TEST_F(InventoryScreensStory, TheKeyboardDoesTheSame)
{
    Begin({{Ore, 5}, {Helm, 1}, {Shield, 1}});
    ASSERT_TRUE(hand->TabTo(Tile(0)));
    EXPECT_TRUE(StepUntil([&] { return hand->Sees("Copper ore"); }));
    Picture("inventory-keyboard");

    hand->Type(Qt::Key_Space);
    hand->Type(Qt::Key_Right, 3);
    hand->Type(Qt::Key_Space);
    ASSERT_TRUE(Then([&] { return InTile(3) == Ore; }));

    hand->Type(Qt::Key_Left);
    hand->Type(Qt::Key_Space);
    hand->Type(Qt::Key_Escape);
    EXPECT_FALSE(ItemPlace::Carried());
    hand->Type(Qt::Key_Menu);
    ASSERT_TRUE(Then([&] { return InWorn(EquipmentSlot::LeftHand) == Shield; }));

    hand->Type(Qt::Key_Left);
    hand->Type(Qt::Key_Space);
    hand->Type(Qt::Key_Backtab, 2); // past the button that sorts
    hand->Type(Qt::Key_Space);
    ASSERT_TRUE(Then([&] { return InWorn(EquipmentSlot::Head) == Helm; }));

    hand->Type(Qt::Key_Down);
    hand->Type(Qt::Key_Right, 3);
    hand->Type(Qt::Key_Return);
    ASSERT_TRUE(Then([&] { return InWorn(EquipmentSlot::LeftHand) == 0; }));
    ExpectTheServersCopy();
}

TEST_F(InventoryScreensStory, AFingerScrollsDragsAndHolds)
{
    Begin({{Ore, 5}, {Helm, 1}});
    UsePhone();
    Pass(0.2);

    hand->Touch(hand->At(Tile(1)));
    hand->Lift();
    EXPECT_FALSE(IsWaiting()) << "a tap is no right press";

    hand->Touch(hand->At(Tile(1)));
    hand->Slide(hand->At(Worn(EquipmentSlot::Head)));
    hand->Lift();
    ASSERT_TRUE(Then([&] { return InWorn(EquipmentSlot::Head) == Helm; }));
    hand->Touch(hand->At(Worn(EquipmentSlot::Head)));
    hand->Lift();
    ASSERT_TRUE(Then([&] { return InTile(1) == Helm; }));

    Open(Content::HomePage);
    hand->Touch(hand->At(Tile(0)));
    ASSERT_TRUE(StepUntil([&] { return hand->Sees("Copper ore"); }));
    Pass(0.5);
    hand->Slide(hand->At(Tile(12)));
    hand->Lift();
    ASSERT_TRUE(Then([&] { return InTile(12) == Ore; }));

    const auto before = hand->At(Tile(12));
    hand->Touch(before);
    hand->Slide(hand->At(Tile(0)));
    EXPECT_FALSE(ItemPlace::Carried());
    EXPECT_LT(hand->At(Tile(12)).y(), before.y());
    hand->Lift();
    ExpectTheServersCopy();
}

TEST_F(InventoryScreensStory, LooksEmpty)
{
    Begin({});
    EXPECT_TRUE(hand->Sees("Ysolde"));
    EXPECT_TRUE(hand->Sees("Space: 0/44"));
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
        PlayerData::Instance().SetCurrentHealth(46);
        Pass(0.6);
    }
};

TEST_F(FullInventoryStory, Looks)
{
    EXPECT_TRUE(hand->Sees("46 / 56"));
    EXPECT_TRUE(hand->Sees("128.4K"));
    EXPECT_TRUE(hand->Sees("128,400"));
    EXPECT_TRUE(hand->Sees("Space: 44/44"));
    PictureEverywhere("full");
}

TEST_F(FullInventoryStory, LooksWithLongTexts)
{
    UseLongTexts();
    PictureEverywhere("long");
    UseEnglish();
}
