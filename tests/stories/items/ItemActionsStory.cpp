/*
 * Plays through the inventory item popup as a user would, with clicks, keys and touch, and checks
 * the outcome in the client's state. Server-side state is prepared through `ann` before the
 * sign-in; from then on the tests act through the window. Press and Confirm synchronize after the
 * click, so the expectations behind them see the result of the exchange with the server.
 * SignInAfterRestart comes last where it is used, because it replaces the server that `ann`
 * belongs to.
 */
#include "engine/GameTime.h"
#include "screens/inventory/InventoryPage.h"
#include "screens/inventory/InventorySidePanel.h"
#include "screens/items/InventoryItemHoverPopup.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "screens/items/ItemInfoPopup.h"
#include "screens/items/ItemMultiPresentationPopup.h"
#include "screens/items/ItemPresentationPopup.h"
#include "screens/player/PlayerHeader.h"
#include "screens/skilling/LoginPopup.h"
#include "state/player/PlayerData.h"
#include "tests/SampleItems.h"
#include "tests/Texts.h"
#include "tests/stories/Story.h"
#include "ui/navigation/GameFrame.h"
#include "ui/popups/ConfirmationPopup.h"

using namespace SampleItems;
using ItemDatabase::GetItem;

namespace
{
// The fixed type int lets these names serve as item ids without a cast and lets the pages be
// counted up from FirstPage: 685 to 690 are the six pages that combine into TitanScroll.
enum : int {
    PaleGemstone = 225,
    MiningScroll = 436,
    HearthEarrings = 676,
    FirstPage = 685,
    TitanScroll = 691,
    GravelMole = 749
};

/// Uses every button of the item popup through the game's window.
class ItemActionsStory : public Story
{
protected:
    // The items are added on the server before the sign-in. The return type must be void because
    // ASSERT_TRUE returns from the function it stands in; a failure therefore also skips Play.
    void Begin(const std::vector<ItemStack> &stacks)
    {
        for (const auto &[itemId, amount] : stacks)
            ASSERT_TRUE(ann.AddItem(itemId, amount));
        Play(ann);
    }
    /// Signs in again after a restart of client and server.
    void SignInAfterRestart()
    {
        // The client quits before its server is destroyed, and the new server runs before the new
        // client starts. The player is looked up by name because the new server has its own Player
        // object.
        QuitGame();
        server.reset();
        StartServer();
        StartGame();
        Play(*server->Players.Find("Ann"));
    }

    static PlayerData &Client() { return PlayerData::Instance(); }
    static std::int64_t Held(int itemId) { return Client().GetItemAmount(itemId); }
    /// Returns the item's tile in the inventory beside the open page.
    static ItemTile &Tile(int itemId)
    {
        // The cast to a reference throws std::bad_cast if the side panel shows something other
        // than the inventory. The slot is used as an index without a check, so the item has to be
        // held.
        auto &frame = *static_cast<GameFrame *>(NavigationManager::Instance().ParentViewModel());
        auto &grid = dynamic_cast<InventorySidePanel &>(frame.sidePanel[0]).grid;
        return grid.tiles[size_t(Client().Inventory.GetItemSlot(GetItem(itemId)))];
    }
    InventoryItemInteractionPopup &OpenItemPopup(int itemId)
    {
        Click(Tile(itemId).square);
        return Popup<InventoryItemInteractionPopup>();
    }
    // The typed text replaces the amount shown. It may exceed the stock: "3000" in SellsItems
    // sells the 20 that are left.
    InventoryItemInteractionPopup &OpenItemPopup(int itemId, std::string_view amount)
    {
        auto &popup = OpenItemPopup(itemId);
        Click(popup.amount.field);
        Type(amount);
        return popup;
    }
    void Press(const Widget &button)
    {
        Click(button);
        Synchronize();
    }
    void Confirm() { Press(Popup<ConfirmationPopup>().accept); }

    Player &ann = AddPlayer("Ann");
};
} // namespace

TEST_F(ItemActionsStory, SellsItems)
{
    Begin({{Ore, 40}, {HagglingDraught, 2}, {Pickaxe, 1}, {GravelMole, 1}});
    auto &popup = OpenItemPopup(Ore, "10");
    EXPECT_EQ(popup.sell.Text(), "Sell for 60");
    for (int press = 0; press < 3; ++press)
        Click(popup.amount.minus);
    EXPECT_EQ(popup.amount.Amount(), 7);
    popup.amount.slider.drag(true);
    // With 40 ore the slider has 39 steps, and 0.24 × 39 = 9.36 ends at 9. The plus button then
    // makes it 10, so the sale at 6 gold each brings 60 and leaves 30.
    popup.amount.slider.move(0.24);
    popup.amount.slider.drag(false);
    EXPECT_EQ(popup.amount.Amount(), 9) << "the slider's ninth step of 39";
    Click(popup.amount.plus);
    TakeScreenshot("item-actions-sell");
    Press(popup.sell);
    EXPECT_EQ(Client().Inventory.Gold(), 60);
    EXPECT_EQ(Held(Ore), 30);

    auto &frame = *static_cast<GameFrame *>(NavigationManager::Instance().ParentViewModel());
    Click(dynamic_cast<PlayerHeader &>(frame.status[0]).gold.goldButton);
    EXPECT_TRUE(Sees("Send to clan vault"));
    TakeScreenshot("item-actions-gold");
    Type("\x1b");

    OpenItemPopup(HagglingDraught);
    Click(popup.amount.maximum);
    TakeScreenshot("item-actions-potion");
    // The draught raises the price of ore from 6 to 7: the next 10 bring 70, for 130 in total, and
    // the last 20 bring 140, for 270.
    Press(popup.drink);
    EXPECT_EQ(Held(HagglingDraught), 0);
    Press(OpenItemPopup(Ore, "10").sell);
    EXPECT_EQ(Client().Inventory.Gold(), 130);
    Press(OpenItemPopup(Ore, "3000").sell);
    EXPECT_EQ(Held(Ore), 0) << "the player had only 20";
    EXPECT_EQ(Client().Inventory.Gold(), 270);

    // The sell button alone removes nothing here, since a question opens first. The pickaxe goes
    // after one confirmation, the gravel mole after two.
    Press(OpenItemPopup(Pickaxe).sell);
    EXPECT_EQ(Held(Pickaxe), 1);
    TakeScreenshot("item-actions-question");
    Confirm();
    EXPECT_EQ(Held(Pickaxe), 0);
    Press(OpenItemPopup(GravelMole).sell);
    Confirm();
    EXPECT_EQ(Held(GravelMole), 1);
    Confirm();
    EXPECT_EQ(Held(GravelMole), 0);
    ExpectSynchronized();
    SignInAfterRestart();
}

TEST_F(ItemActionsStory, EatsFoodAndEquipsItems)
{
    // Low health leaves room to heal. The first meal takes it from 1 to 5; with the earrings on,
    // the same food gives 5 instead of 4 and takes it from 5 to 10.
    ann.Health = 1;
    Begin({{CookedFish, 3}, {HearthEarrings, 1}, {Arrow, 500}});
    auto &popup = OpenItemPopup(CookedFish);
    Press(popup.eat);
    EXPECT_EQ(Client().CurrentHealth(), 5);
    TakeScreenshot("item-actions-eat");
    Type("\x1b"); // the popup takes the key although the food's animation still runs
    EXPECT_FALSE(popup.IsOpen());
    Press(OpenItemPopup(HearthEarrings).equip);
    Press(OpenItemPopup(CookedFish).eat);
    EXPECT_EQ(Client().CurrentHealth(), 10);
    Type("\x1b");

    OpenItemPopup(Arrow, "100");
    TakeScreenshot("item-actions-weapon");
    // The popup stays open while the texts change and change back. The 100 typed before must
    // survive that, so that 400 of the 500 arrows remain.
    UseLongTexts();
    TakeScreenshot("item-actions-long");
    UseEnglish();
    Press(popup.equip);
    EXPECT_EQ(Client().Equipment.GetAmmunitionAmount(), 100);
    EXPECT_EQ(Held(Arrow), 400);
    ExpectSynchronized();
    SignInAfterRestart();
}

TEST_F(ItemActionsStory, OpensChestsAndCombinesPages)
{
    Begin({{Chest, 6},
           {FirstPage, 2},
           {FirstPage + 1, 2},
           {FirstPage + 2, 2},
           {FirstPage + 3, 2},
           {FirstPage + 4, 2},
           {FirstPage + 5, 3}});
    // A single chest is shown in ItemPresentationPopup, several in ItemMultiPresentationPopup.
    // Opening one of six leaves a maximum of five below.
    Press(OpenItemPopup(Chest).open);
    EXPECT_TRUE(Popup<ItemPresentationPopup>().IsOpen());
    TakeScreenshot("item-actions-one-chest");
    Type("\x1b");

    auto &popup = OpenItemPopup(Chest);
    Click(popup.amount.maximum);
    Press(popup.open);
    EXPECT_EQ(Popup<ItemMultiPresentationPopup>().items.Size(), 5u);
    EXPECT_EQ(Held(Chest), 0);
    TakeScreenshot("item-actions-five-chests");
    Type("\x1b");

    // Counted after the chests were opened, so that pages they may have contained do not upset the
    // difference checked below.
    const auto pages = Held(FirstPage);
    OpenItemPopup(FirstPage);
    Click(popup.amount.plus);
    TakeScreenshot("item-actions-pages");
    Press(popup.activate);
    TakeScreenshot("item-actions-scroll");
    EXPECT_EQ(Held(TitanScroll), 2);
    EXPECT_EQ(Held(FirstPage), pages - 2);
    ExpectSynchronized();
    SignInAfterRestart();
}

TEST_F(ItemActionsStory, GemstonesAndScrollsGiveExperience)
{
    ann.SetLevel(Skill::Crafting, 10);
    Begin({{PaleGemstone, 3}, {MiningScroll, 5}});
    auto &popup = Popup<InventoryItemInteractionPopup>();
    // The first pair sets the element type for the list. Its int cast keeps that type from
    // becoming the enum's, and MiningScroll then converts to int.
    for (const auto &[item, button] :
         {std::pair(int(PaleGemstone), &popup.breakGemstones), {MiningScroll, &popup.readEnchantments}}) {
        OpenItemPopup(item);
        Press(*button);
        EXPECT_NE(Message(), "") << "the upgrade is missing";
        CloseMessage();
        Type("\x1b");
    }
    // The upgrades are set on the server's player, so the client starts again to receive them, and
    // the popup is fetched anew afterwards.
    ann.Upgrades.Set(UpgradeType::upgrade_master_crafter, 0);
    ann.Upgrades.Set(UpgradeType::upgrade_ancient_wisdom, 0);
    StartGame();
    Play(ann);

    auto &again = Popup<InventoryItemInteractionPopup>();
    // The starting level may bring experience with it, so the gain is measured as a difference: 3
    // gemstones at 150 make 450.
    const auto crafting = Client().Skills.GetExperience(Skill::Crafting);
    OpenItemPopup(PaleGemstone);
    Click(again.amount.maximum);
    TakeScreenshot("item-actions-gemstones");
    Click(again.breakGemstones);
    EXPECT_TRUE(Sees("Gain 450 experience from breaking 3 × Pale gemstone? The gemstones are used up."));
    Confirm();
    EXPECT_EQ(Client().Skills.GetExperience(Skill::Crafting), crafting + 450);

    OpenItemPopup(MiningScroll);
    Click(again.amount.maximum);
    Click(again.readEnchantments);
    Confirm();
    EXPECT_EQ(Client().Skills.GetExperience(Skill::Enchanting), 400);
    EXPECT_EQ(Held(PaleGemstone) + Held(MiningScroll), 0);
    ExpectSynchronized();
    SignInAfterRestart();
}

TEST_F(ItemActionsStory, ThePopupWorksWithMouseKeyboardAndTouch)
{
    ann.Equipment.PutOn(GetItem(Greatsword));
    ann.AddItem(Ore, 5);
    ann.AddItem(Helm, 1);
    // A task and an hour's absence give the welcome popup received items to hover over.
    ann.Task = {TaskType::Mining, 0, false};
    ann.LastSeen = GameTime::Now() - std::chrono::hours(1);
    EnterGame(ann);
    auto &welcome = Popup<LoginPopup>();
    AdvanceTime(0.5);
    Input().Hover(welcome.skillingProgress.received[0].square);
    EXPECT_TRUE(StepUntil([&] { return Popup<InventoryItemHoverPopup>().IsOpen(); }));
    TakeScreenshot("item-actions-hover");
    Type("\x1b");
    EXPECT_FALSE(welcome.IsOpen());
    Open(Content::Inventory);
    auto &page = ActivePage<InventoryPage>();
    const auto &ore = page.grid.tiles[0].square, &helm = page.grid.tiles[1].square;
    const auto &worn = page.equipment.UISlot(EquipmentSlot::RightHand).square;
    auto &hover = Popup<InventoryItemHoverPopup>();
    auto &info = Popup<ItemInfoPopup>();

    Input().Hover(ore);
    EXPECT_TRUE(StepUntil([&] { return hover.IsOpen(); }));
    // Carried and worn items use different popups as tooltips, so moving between them must close
    // one and open the other.
    Input().Hover(worn);
    EXPECT_TRUE(StepUntil([&] { return info.IsOpen() && !hover.IsOpen(); }));
    Input().Hover(page.grid.sort);
    EXPECT_TRUE(StepUntil([&] { return !info.IsOpen(); }));

    ASSERT_TRUE(Input().TabTo(ore));
    EXPECT_TRUE(StepUntil([&] { return hover.IsOpen(); }));
    Input().Type(Qt::Key_Right);
    // The tooltip is already open for the ore, so the wait also checks the item; otherwise it
    // could end too early.
    EXPECT_TRUE(StepUntil([&] { return hover.IsOpen() && hover.AttachedItem()->ItemId == Helm; }));
    Input().Type(Qt::Key_Return);
    EXPECT_TRUE(Popup<InventoryItemInteractionPopup>().IsOpen());
    EXPECT_FALSE(hover.IsOpen());
    Type("\x1b");

    UsePhone();
    AdvanceTime(0.5);
    // Touch keeps the finger down until Lift, whereas the Tap below is the short press that opens
    // the item popup.
    Input().Touch(Input().At(ore));
    EXPECT_TRUE(StepUntil([&] { return hover.IsOpen() && hover.AttachedItem()->ItemId == Ore; }));
    Input().Lift();
    EXPECT_FALSE(hover.IsOpen());
    EXPECT_FALSE(Popup<InventoryItemInteractionPopup>().IsOpen())
        << "holding the finger only shows the tooltip";
    Input().Tap(helm);
    EXPECT_TRUE(Popup<InventoryItemInteractionPopup>().IsOpen());
    TakeScreenshot("item-actions-phone");
}
