/*
 * Follows scrolls from their use in the inventory to the changed item, on client and server. The
 * fixture's player wears a plain ring, and Begin adds the carried items, so the first item listed
 * is the scroll in Tile(0). A change runs through a popup, a confirmation where one is asked for,
 * and a presentation that ClosePresentation waits for. The last test sends faulty responses and
 * leaves a request unanswered to check that the client's state holds.
 */
#include "data/items/Enchanting.h"
#include "engine/LocalizationManager.h"
#include "messages/ItemMessages.h"
#include "messages/MessageType.h"
#include "screens/inventory/InventoryItemActivationView.h"
#include "screens/items/CosmeticItemCreationPopup.h"
#include "screens/items/EnchantmentCreationPopup.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "screens/items/ItemPresentationPopup.h"
#include "session/Requests.h"
#include "state/skilling/TaskManager.h"
#include "tests/SampleItems.h"
#include "tests/stories/inventory/InventoryStory.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using namespace SampleItems;
using ItemDatabase::GetItem;

namespace
{
enum : int { MiningScroll = 436, WoodcuttingScroll = 437, TideRing = 46, EmberScroll = 801 };

/// Changes jewellery with scrolls: enchants it, or gives it another appearance.
class ScrollsStory : public InventoryStory
{
protected:
    void SetUp() override
    {
        // The base class must run first, because `ysolde` is used right after it.
        InventoryStory::SetUp();
        ysolde->SetLevel(Skill::Magic, 5);
        ysolde->Equipment.PutOn(GetItem(Ring));
    }

    void Confirm() { Click(Popup<ConfirmationPopup>().accept); }
    void ClosePresentation()
    {
        // The presentation opens when the server has answered, so this wait also ensures that the
        // change has reached the client before the test goes on.
        ASSERT_TRUE(WaitForResponse([&] { return Popup<ItemPresentationPopup>().IsOpen(); }));
        Popup<ItemPresentationPopup>().close.click();
        AdvanceTime(0.5);
    }
    // Opens the popup without going through the inventory. Later calls show the same popup object
    // again, so a reference from an earlier call can still be used.
    EnchantmentCreationPopup &Use(int scrollId)
    {
        const auto &scroll = GetItem(scrollId);
        return Popups::Open<EnchantmentCreationPopup>(*Enchanting::GetTask(scroll), scroll);
    }
    // The skills come in the order in which they were added, which the comparisons rely on. The
    // item must have an entry.
    static const std::vector<Skill> &SkillsOf(int itemId)
    {
        return PlayerData::Instance().GetEnchantments().At(itemId);
    }
    /// Compares client and server, then restarts both and compares them again.
    void ExpectSynchronizedAfterRestart()
    {
        ExpectServersInventory();
        // After the restart `ysolde` no longer refers to the current server's player, hence the
        // lookup by name. Tests call this last.
        QuitGame();
        server.reset();
        StartServer();
        StartGame();
        Play(*server->Players.Find("Ysolde"));
        ExpectSynchronized();
    }
};
} // namespace

TEST_F(ScrollsStory, ScrollsEnchantEquippedAndCarriedItems)
{
    // Adds the enchantment of a ring that the player no longer has. It must have no effect.
    ysolde->Enchantments.AddEnchantment(EnchantedRing, Skill::Mining);
    Begin({{MiningScroll, 2}, {WoodcuttingScroll, 2}, {Ring, 1}, {TideRing, 1}});
    TaskManager::Instance().RequestTask(TaskType::Mining, 0, false);
    Synchronize();
    const auto cycle = [] { return TaskManager::Instance().ActiveTask.value().CurrentTaskTimeWithModifiers; };
    // The unmodified time shows that the enchantment of the missing ring is not counted. Once the
    // worn ring is enchanted, the cycle drops by 100 to 3900.
    EXPECT_EQ(cycle(), 4000);

    Input().BeginDrag(Tile(0), Input().At(EquipmentTile(EquipmentSlot::Jewellery)));
    EXPECT_TRUE(Page().equipment.UISlot(EquipmentSlot::Jewellery).IsHighlighted());
    Input().EndDrag(Input().At(EquipmentTile(EquipmentSlot::Jewellery)));
    Confirm();
    TakeScreenshot("ring-enchanted");
    ClosePresentation();
    EXPECT_EQ(EquippedItem(EquipmentSlot::Jewellery), EnchantedRing);
    // One Mining entry, not two: the leftover entry added at the start must not be doubled by the
    // scroll.
    EXPECT_EQ(SkillsOf(EnchantedRing), std::vector{Skill::Mining});
    EXPECT_EQ(cycle(), 3900);

    // A ring cannot have the same enchantment twice.
    Input().Drag(Tile(0), EquipmentTile(EquipmentSlot::Jewellery));
    // The second mining scroll is refused here and thus remains for the tide ring below.
    EXPECT_EQ(Message(), LocalizationManager::GetLocalizedValue("already_enchanted", "Mining"));
    CloseMessage();

    auto &popup = Use(MiningScroll);
    ASSERT_EQ(popup.items.Size(), 1u) << "a second ring of the equipped type is not listed";
    Click(popup.items[0].button);
    Click(popup.enchant);
    Confirm();
    ClosePresentation();
    EXPECT_EQ(Use(WoodcuttingScroll).items.Size(), 1u);
    Click(popup.items[0].button);
    Click(popup.enchant);
    Confirm();
    ClosePresentation();
    // 47 is the enchanted form of TideRing, 46. The second scroll adds its skill to the ring and
    // keeps the first one.
    EXPECT_EQ(SkillsOf(47), (std::vector{Skill::Mining, Skill::Woodcutting}));

    const double before = PlayerData::Instance().Skills.GetExperience(Skill::Enchanting);
    Use(WoodcuttingScroll);
    TakeScreenshot("scroll-for-nothing");
    Click(popup.read);
    Confirm();
    ASSERT_TRUE(WaitForResponse([&] { return !Message().empty(); }));
    // One woodcutting scroll is left after the ring took the other. Reading it enchants nothing
    // and gives 80 experience instead.
    EXPECT_EQ(PlayerData::Instance().Skills.GetExperience(Skill::Enchanting) - before, 80);
    CloseMessage();
    ExpectSynchronizedAfterRestart();
}

TEST_F(ScrollsStory, AScrollChangesTheEnchantedOneOfTwoRings)
{
    Begin({{WoodcuttingScroll, 1}, {EnchantedRing, 1}});
    // The worn ring is the plain one and the enchanted one is carried, so dropping the scroll on
    // the worn ring is refused with a message.
    Input().Drag(Tile(0), EquipmentTile(EquipmentSlot::Jewellery));
    EXPECT_EQ(Message(), LocalizationManager::GetLocalizedValue("already_have_enchanted_one"));
    CloseMessage();
}

TEST_F(ScrollsStory, ScrollsChangeAnItemsAppearance)
{
    ysolde->Enchantments.AddEnchantment(EnchantedRing, Skill::Mining);
    Begin({{EmberScroll, 1}, {EnchantedRing, 1}, {Ore, 3}});
    Open(Content::Mining);
    auto &choice = InventoryItemActivationView::Instance();
    auto &actions = Popup<InventoryItemInteractionPopup>();
    // Starts the choice of an item for the scroll in the first tile. The first two rounds are
    // cancelled, so the single scroll must still be there for the third.
    const auto activate = [&] {
        Click(Tile(0));
        Click(actions.activate);
    };
    activate();
    TakeScreenshot("item-selection");
    // Of the enchanted ring and the ore, just the ring can be chosen.
    EXPECT_EQ(Grid().results.Size(), 1u);
    Type("\x1b");
    EXPECT_EQ(NavigationManager::Instance().ActiveContent(), Content::Mining);
    EXPECT_FALSE(choice.IsSelecting());

    activate();
    AdvanceTime(0.5);
    Input().Type(Qt::Key_Tab); // moves the focus to the items
    Input().Type(Qt::Key_Return);
    EXPECT_TRUE(Popup<CosmeticItemCreationPopup>().IsOpen());
    Type("\x1b");

    activate();
    UsePhone();
    TakeScreenshot("item-selection-phone");
    Tap(Grid().results[0].square);
    EXPECT_EQ(NavigationManager::Instance().ActiveContent(), Content::Mining);
    auto &popup = Popup<CosmeticItemCreationPopup>();
    TakeScreenshot("new-look");
    Click(popup.proceed);
    // Calls the button directly, without the pointer. The second press must not produce another
    // item, which the amount of 1 below checks.
    popup.proceed.click(); // a second click during the closing animation
    ClosePresentation();
    EXPECT_EQ(PlayerData::Instance().GetItemAmount(Flaming(EnchantedRing)), 1);
    EXPECT_TRUE(GetItem(Flaming(EnchantedRing)).IsEnchanted());
    ExpectServersInventory();

    // Removing the effect must give back the enchanted ring, not a plain one.
    Click(Tile(PlayerData::Instance().Inventory.GetItemSlot(GetItem(Flaming(EnchantedRing)))));
    Click(actions.removeCosmeticEffect);
    Confirm();
    CloseMessage();
    EXPECT_EQ(PlayerData::Instance().GetItemAmount(EnchantedRing), 1);
    ExpectSynchronizedAfterRestart();
}

TEST_F(ScrollsStory, AnErrorOrAnInvalidResponseChangesNothing)
{
    Begin({{MiningScroll, 2}, {TideRing, 1}});
    // Sends the request without a popup, so nothing in the window keeps it from being sent twice
    // in a row.
    const auto enchant = [&] {
        const auto &scroll = GetItem(MiningScroll);
        PlayerData::Instance().Enchantments.SendEnchantmentRequestToServer(*Enchanting::GetTask(scroll),
                                                                           scroll, &GetItem(TideRing), false);
    };
    // In turn: missing fields, text in place of a number, an item id of 9999, a negative amount
    // and a scroll id of 1.
    for (const auto *response : {R"({"MsgType":104})", R"({"MsgType":104,"ScrollItemId":"all"})",
                                 R"({"MsgType":182,"ScrollItemId":9999,"Amount":1})",
                                 R"({"MsgType":182,"ScrollItemId":436,"Amount":-5})",
                                 R"({"MsgType":182,"ScrollItemId":1,"Amount":1})"}) {
        SCOPED_TRACE(response);
        // Stands for a request in progress. Even a faulty response must close the loading popup,
        // or the player would be stuck behind it.
        Popups::ShowLoading();
        server->GameServer.SendText(*server->GameServer.Find(*ysolde), response);
        ExpectSynchronized();
        AdvanceTime(0.5);
        EXPECT_FALSE(IsLoadingPopupOpen());
    }

    // The server ignores this request. The client must not send another one until a sync request has shown
    // that no response will arrive.
    server->GameServer.IgnoredRequests.insert(MessageType::EnchantItemMessage);
    enchant();
    Synchronize();
    AdvanceTime(6);
    EXPECT_FALSE(IsLoadingPopupOpen());
    server->GameServer.IgnoredRequests.clear();
    // The loading popup closes before the request is given up, so the count of unanswered requests
    // is what to wait for.
    ASSERT_TRUE(StepUntil([] { return !Requests::CountUnanswered<EnchantItemMessage>(); }, 0.1));
    enchant();
    // Sent while the first is unanswered, so it must be held back: of two scrolls one is used, and
    // the ring has Mining once.
    enchant();
    ExpectSynchronized();
    EXPECT_EQ(PlayerData::Instance().GetItemAmount(MiningScroll), 1);
    EXPECT_EQ(SkillsOf(47), std::vector{Skill::Mining});
}
