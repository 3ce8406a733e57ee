/*
 * Tests buying items, upgrades and capes in the shop, from the click on a card to the state after
 * a restart. The fixture's ann is the server's record: tests fill it before Play signs in, and
 * later changes reach the client through messages, which Synchronize waits for. Amount and
 * PlayerData show the client's view, so the two sides can be made to differ on purpose. Most tests
 * end by comparing both sides again, usually after a restart, to catch purchases that only one of
 * them applied.
 */
#include "tests/stories/shop/ShopStory.h"

#include <QAccessible>

#include <limits>

#include "base/Json.h"
#include "messages/ItemMessages.h"
#include "screens/clan/GuildPage.h"
#include "screens/combat/CombatContentPage.h"
#include "screens/combat/UITaskCombat.h"
#include "screens/items/CosmeticItemCreationPopup.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "screens/items/ItemPresentationPopup.h"
#include "server/NetworkSimulation.h"
#include "state/clan/GuildManager.h"
#include "state/skilling/TaskManager.h"
#include "tests/session/SentMessages.h"
#include "ui/popups/ConfirmationPopup.h"

using namespace SampleItems;
using enum UpgradeType;

namespace
{
// Item ids in an unscoped enum, so that they convert to int without casts wherever an id is
// expected. 54 to 56 are the three tiers of one cape, each bought in exchange for the one before.
enum : int {
    ArcheryCape = 54,
    SecondCape = 55,
    ThirdCape = 56,
    CompletionistCape = 52,
    FrostScroll = 803,
    Toolbelt = 560
};
} // namespace

TEST_F(ShopStory, BuysSuppliesAndMarksUnaffordableCosts)
{
    ann.Gold = 500;
    // Fills all inventory slots but one.
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (ann.Inventory.OccupiedSlotCount() < 43 && itemId != Arrow && itemId != Gold && itemId != Pickaxe)
            ann.AddItem(itemId, 1);
    Play(ann);
    Click(TabOf(Content::LocalMarket));
    auto &pickaxe = Card(GeneralStore, Pickaxe);
    EXPECT_EQ(pickaxe.costs[0].label.Color(), "positiveBright");

    Click(Card(GeneralStore, Arrow).button);
    ASSERT_TRUE(PurchasePopup().IsOpen());
    EXPECT_TRUE(Sees("Bronze arrow"));
    EXPECT_TRUE(PurchasePopup().info.bonuses.IsVisible());
    PurchasePopup().amount.slider.move(80);
    EXPECT_EQ(PurchasePopup().amount.field.Text(), "80");
    // Typing too much is corrected at once: at 4 gold each, 500 gold pays for 125 arrows, and 999
    // becomes 124.
    Click(PurchasePopup().amount.field);
    Type("999");
    EXPECT_EQ(PurchasePopup().amount.Amount(), 124) << "one less than the gold pays for";
    // The tab key leaves the field, and the next click enters it anew, so that 100 replaces the
    // corrected number instead of being appended to it.
    Type("\t");
    Click(PurchasePopup().amount.field);
    Type("100");
    EXPECT_EQ(PurchasePopup().costs.Text(), "Takes: 4 gold each");
    TakeScreenshot("shop-arrows");
    Press(PurchasePopup().confirm);
    EXPECT_FALSE(PurchasePopup().IsOpen());
    EXPECT_EQ(Amount(Arrow), 100);
    EXPECT_EQ(Amount(Gold), 100);
    // The card was not reopened: spending 400 of the 500 gold must recolour the costs of other
    // cards by itself.
    EXPECT_EQ(pickaxe.costs[0].label.Color(), "negative");

    // The arrows filled the last slot and the gold no longer pays for a pickaxe either, yet the
    // message names the lack of room. The client refuses by itself, so nothing may be sent.
    SentMessages sent;
    Click(Card(GeneralStore, Pickaxe).button);
    Click(PurchasePopup().confirm);
    EXPECT_EQ(Message(), "Your inventory has no room for that much of this: Copper pickaxe");
    EXPECT_TRUE(sent.IsEmpty());
    CloseMessage();
    ExpectSynchronizedAfterRestart();
}

TEST_F(ShopStory, AHouseRequiresMaterialsAndGivesExperience)
{
    ann.Gold = 2400;
    ann.AddItem(Plank, 18);
    ann.AddItem(SpruceLog, 10);
    ann.SetLevel(Skill::Carpentry, 5);
    // Puts Carpentry 10 experience short of level 5, so the level requirement is missed at first
    // and the task below can meet it.
    ann.Experiences.At(Skill::Carpentry) -= 10;
    Play(ann);
    auto &house = Card(upgrade_housing);
    // Joins the marks for gold, planks and the Carpentry level in this order. It reads the card
    // anew on each call, so the test can follow how the marks change.
    const auto costIcons = [&] {
        return house.costs[0].mark.Icon() + ' ' + house.costs[1].mark.Icon() + ' ' +
               house.levels[0].mark.Icon();
    };
    EXPECT_EQ(costIcons(), "cross cross cross");
    Click(house.button);
    Click(PurchasePopup().confirm);
    EXPECT_EQ(Message(), Text("cant_afford_upgrade"));
    CloseMessage();
    Click(PurchasePopup().cancel);

    auto &tasks = TaskManager::Instance();
    tasks.RequestTask(TaskType::Carpentry, 0, false);
    Synchronize();
    // Waits until the task has raised the planks from 18 to 20, but at most 20 simulated seconds,
    // so that a stalled task fails the next check instead of looping forever.
    for (int second = 0; second < 20 && Amount(Plank) < 20; ++second) {
        AdvanceTime(1);
        Synchronize();
    }
    // The task supplied the planks and the level; 2400 gold is still short of the 2.5K needed.
    EXPECT_EQ(costIcons(), "cross tick tick");
    // This task keeps running through the purchase, so its reward of 11 per completion can be
    // compared with the 11.2 that the house must give without a restart of the task.
    tasks.RequestTask(TaskType::Mining, 0, false);
    Synchronize();
    EXPECT_FLOAT_EQ(tasks.GetExperiencePerCompletion(*tasks.FindTask(TaskType::Mining, 0)), 11);
    server->Console.Run("give Ann gold 15000");
    Synchronize();
    AdvanceTime(0.1);
    EXPECT_EQ(costIcons(), "tick tick tick");

    Press(Card(upgrade_housing).button);
    EXPECT_EQ(PurchasePopup().costs.Text(), "Takes: 2.5K gold, 20 × Spruce plank");
    TakeScreenshot("shop-house");
    Press(PurchasePopup().confirm);
    EXPECT_EQ(ClosePurchasePopup(), "You now own tier 1 of this upgrade: House");
    EXPECT_EQ(house.icon.Icon(), "UpgradeIcons/house_cottage");
    EXPECT_EQ(house.tier.Text(), "Tier 2");
    const auto before = PlayerData::Instance().Skills.GetExperience(Skill::Mining);
    // Steps of 0.05 seconds stop right after the first gain, so the difference below covers one
    // completion and not several.
    ASSERT_TRUE(
        StepUntil([&] { return PlayerData::Instance().Skills.GetExperience(Skill::Mining) > before; }, 0.05));
    EXPECT_FLOAT_EQ(float(PlayerData::Instance().Skills.GetExperience(Skill::Mining) - before), 11.2F);

    RaiseLevel(Skill::Carpentry, 20);
    server->Console.Run("give Ann 5 20");
    Synchronize();
    Press(Card(upgrade_housing).button);
    Press(PurchasePopup().confirm);
    EXPECT_EQ(ClosePurchasePopup(), "You now own this upgrade in full: House");
    EXPECT_FALSE(house.button.IsInteractable());
    EXPECT_TRUE(Sees("Bought"));
    TakeScreenshot("shop-purchased");
    ExpectSynchronizedAfterRestart();
}

TEST_F(ShopStory, BuyingSeveralTiersUnlocksSeveralSlots)
{
    ann.Gold = 1000;
    Play(ann);
    auto &grid = InventoryTiles();
    // Slots count from zero, so 44 are open at first, 0 to 43. Five tiers add one slot each, which
    // opens tiles 44 to 48 and leaves 49 locked.
    EXPECT_TRUE(grid.tiles[44].IsLocked());
    auto &card = Card(upgrade_bank_space);
    Click(card.button);
    PurchasePopup().amount.slider.move(5);
    EXPECT_EQ(PurchasePopup().costs.Text(), "Takes: 841 gold");
    TakeScreenshot("shop-tiers");
    Press(PurchasePopup().confirm);
    EXPECT_EQ(ClosePurchasePopup(), "You now own tier 5 of this upgrade: Inventory space");
    // The 841 gold is the sum for five tiers: 1000 - 841 = 159. The card then shows 188 as the
    // price of the sixth.
    EXPECT_EQ(Amount(Gold), 159);
    EXPECT_FALSE(grid.tiles[48].IsLocked());
    EXPECT_TRUE(grid.tiles[49].IsLocked());
    EXPECT_EQ(card.costs[0].label.Text(), "188");
    ExpectSynchronizedAfterRestart();
}

TEST_F(ShopStory, UpgradesApplyImmediately)
{
    ann.Gold = 900'000;
    Play(ann);
    Click(Card(upgrade_automatic_eating).button);
    Press(PurchasePopup().confirm);
    ClosePurchasePopup();
    // Reads the server's record: buying the upgrade must also switch the setting on, without a
    // visit to the settings.
    EXPECT_TRUE(ann.GetSettingValue(PlayerToggleableSetting::AutoEat));
    Open(Content::Combat);
    auto &fights = ActivePage<CombatContentPage>();
    Click(fights.FindTile(0)->button);
    ASSERT_TRUE(fights.lobby.food.IsActive());
    EXPECT_FALSE(fights.lobby.food.autoEatLock.IsActive());
    EXPECT_TRUE(fights.lobby.food.autoEat.IsOn());

    Click(Card(upgrade_toolbelt).button);
    Click(PurchasePopup().confirm);
    // The first toolbelt tier asks a second time. Declining must buy nothing and leave the
    // purchase popup open, because the test confirms there again without reopening it.
    Click(Popup<ConfirmationPopup>().decline);
    Synchronize();
    EXPECT_EQ(Tiers(upgrade_toolbelt), 0);
    Click(PurchasePopup().confirm);
    Press(Popup<ConfirmationPopup>().accept);
    ClosePurchasePopup();
    EXPECT_EQ(Tiers(upgrade_toolbelt), 1);
    // The second tier is bought after item 560 has been given, and this time no further question
    // follows.
    server->Console.Run("give Ann 560");
    Synchronize();
    Click(Card(upgrade_toolbelt).button);
    Press(PurchasePopup().confirm);
    ClosePurchasePopup();
    EXPECT_EQ(Tiers(upgrade_toolbelt), 2);
    ExpectSynchronizedAfterRestart();
}

TEST_F(ShopStory, AnIronmanCannotBuySomeUpgrades)
{
    ann.GameMode = GameMode::Ironman;
    ann.Gold = 900'000;
    // Stores tier 0, the first one, as owned. An upgrade that ironmen can no longer buy must still
    // be shown as bought.
    ann.Upgrades.Set(upgrade_teamwork, 0);
    Play(ann);
    auto &card = Card(upgrade_last_negotiation);
    EXPECT_FALSE(Sees("Bought"));
    EXPECT_TRUE(Sees("An ironman cannot do that."));
    // The reason is drawn on the card, but a screen reader gets only the accessible name, so the
    // name has to end with it.
    EXPECT_TRUE(QAccessible::queryAccessibleInterface(card.button.View())
                    ->text(QAccessible::Name)
                    .endsWith("An ironman cannot do that."))
        << "for screen readers";
    Click(card.button);
    EXPECT_FALSE(PurchasePopup().IsOpen());
    TakeScreenshot("shop-ironman");
    EXPECT_TRUE(Card(upgrade_teamwork).purchased.IsVisible()) << "bought before it was closed to ironmen";
    ExpectSynchronizedAfterRestart();
}

TEST_F(ShopStory, EachCapeReplacesThePreviousOne)
{
    ann.Gold = 400'000;
    for (int skill = 1; skill < 20; ++skill)
        ann.SetLevel(Skill(skill), 90);
    // One level short of the 90 that the first tier needs, while the other skills already have it.
    ann.SetLevel(Skill::Archery, 89);
    ann.AddItem(FrostScroll, 1);
    Play(ann);
    auto &card = Card(Capes, ArcheryCape);
    Click(card.button);
    auto &popup = CapePopup();
    EXPECT_EQ(popup.tierNumber.Text(), "1 / 3");
    Click(popup.buy);
    EXPECT_EQ(Message(), Text("missing_level_requirements"));
    CloseMessage();
    // Later tiers can be looked at but not bought while the tier before them is missing. The third
    // is the last, so its next button is disabled as well.
    Click(popup.next);
    TakeScreenshot("shop-cape-chain");
    EXPECT_FALSE(popup.buy.IsInteractable());
    Click(popup.next);
    EXPECT_FALSE(popup.buy.IsInteractable() || popup.next.IsInteractable());
    Click(popup.previous);
    Click(popup.previous);
    RaiseLevel(Skill::Archery, 110);
    Press(popup.buy);
    EXPECT_FALSE(popup.IsOpen());
    EXPECT_EQ(ClosePurchasePopup(), "Archery cape, tier 1 is yours, for your mastery of Archery.");

    Click(FindInventoryTile(ArcheryCape), Qt::RightButton); // equips it
    Synchronize();
    EXPECT_TRUE(PlayerData::Instance().Equipment.TryGetItemInEquipmentSlot(EquipmentSlot::Cape));
    // With tier 1 owned, the same card opens the popup at tier 2, so no paging is needed before
    // buying.
    Click(Card(Capes, ArcheryCape).button);
    Press(popup.buy);
    EXPECT_EQ(ClosePurchasePopup(), "Archery cape, tier 2 is yours, for your mastery of Archery.");
    // The purchase takes the old cape even though it was worn. The new one goes to the inventory,
    // which leaves the slot empty.
    EXPECT_EQ(PlayerData::Instance().Equipment.TryGetItemInEquipmentSlot(EquipmentSlot::Cape), nullptr);
    // A fatal failure inside a helper ends only the helper; this wrapper also stops the test,
    // whose later steps build on equal states.
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());

    // Uses the scroll on the second cape, which turns it into another item with its own id. That
    // is why the amount of SecondCape drops to 0.
    Click(FindInventoryTile(FrostScroll));
    Click(Popup<InventoryItemInteractionPopup>().activate);
    Click(FindInventoryTile(SecondCape));
    Press(Popup<CosmeticItemCreationPopup>().proceed);
    Popup<ItemPresentationPopup>().close.click();
    EXPECT_EQ(Amount(SecondCape), 0);
    // The effect leads from a plain cape to its variant, so the test needs no ids for the
    // variants. It is used for the second cape here and for the third one below.
    const auto effect = ItemDatabase::GetItem(FrostScroll).CosmeticScrollEffect;
    Click(FindInventoryTile(ItemDatabase::TryGetItemIdOfCosmeticVariant(SecondCape, effect)->ItemId),
          Qt::RightButton);
    Synchronize();
    Click(Card(Capes, ArcheryCape).button);
    Click(popup.buy);
    EXPECT_EQ(Message(), Text("not_enough_gold"));
    CloseMessage();
    server->Console.Run("give Ann gold 2000000");
    Synchronize();
    Press(popup.buy);
    ClosePurchasePopup();
    const auto *ghostly = ItemDatabase::TryGetItemIdOfCosmeticVariant(ThirdCape, effect);
    EXPECT_EQ(Amount(ghostly->ItemId), 1) << "the item keeps the appearance of the equipped one";
    EXPECT_TRUE(card.purchased.IsVisible());
    TakeScreenshot("shop-capes");

    Click(Card(Capes, CompletionistCape).button);
    TakeScreenshot("shop-completionist");
    Press(popup.buy);
    EXPECT_EQ(ClosePurchasePopup().substr(0, 13), "Completionist");
    // For a cape already owned, the card answers with a message at once and opens no popup.
    Click(Card(Capes, CompletionistCape).button);
    EXPECT_EQ(Message(), Text("you_already_own_this_item"));
    EXPECT_FALSE(popup.IsOpen());
    CloseMessage();
    ExpectSynchronizedAfterRestart();
}

TEST_F(ShopStory, OnePopupIsUsedForThreeTypesOfPurchases)
{
    ann.Gold = 1000;
    server->Console.Run("clan-join Ann Tidewalkers leader");
    server->Console.Run("clan-credits Tidewalkers 5000");
    Play(ann);
    Click(Card(upgrade_bank_space).button);
    // Leaves an unusual amount behind in the shared popup. The arrows at the end must start at 1
    // again, not at 3.
    PurchasePopup().amount.slider.move(3);
    EXPECT_TRUE(PurchasePopup().amount.IsVisible());
    EXPECT_FALSE(PurchasePopup().info.IsActive());
    Click(PurchasePopup().cancel);

    Open(Content::Guild);
    Synchronize();
    game->popups.CloseAllActivePopups(); // the clan's message board, which opens by itself
    auto &page = ActivePage<GuildPage>();
    // Tries the tabs in turn until the upgrades are showing, so the test does not depend on their
    // position; the tab count ends the search if none matches.
    for (int tab = 0; !page.upgrades.IsActive() && tab < page.Panels()->GetTabCount(); ++tab)
        page.EnterClanPage(tab);
    Synchronize();
    Click(page.upgrades.upgrades[0].button);
    EXPECT_EQ(PurchasePopup().title.Text(), Text("clan_upgrade_get_up"));
    EXPECT_FALSE(PurchasePopup().amount.IsVisible() || PurchasePopup().info.IsActive());
    EXPECT_EQ(PurchasePopup().owned.Text(), "The clan has: 5,000 credits");
    Press(PurchasePopup().confirm);
    EXPECT_TRUE(GuildManager::GetOurGuild().UpgradeIsUnlocked(clan_upgrade_get_up));

    Click(Card(GeneralStore, Arrow).button);
    EXPECT_EQ(PurchasePopup().title.Text(), "Bronze arrow");
    EXPECT_EQ(PurchasePopup().amount.Amount(), 1);
    // Still the full 1,000: the first purchase was cancelled and the clan's upgrade was paid for
    // with credits.
    EXPECT_EQ(PurchasePopup().owned.Text(), "You have: 1,000 gold");
    EXPECT_TRUE(PurchasePopup().info.IsActive());
    EXPECT_FALSE(PurchasePopup().clanItemCostInfo.IsVisible());
    Click(PurchasePopup().cancel);
    ExpectSynchronizedAfterRestart();
}

TEST_F(ShopStory, LateResponsesAreApplied)
{
    ann.Gold = 100'000;
    ann.SetLevel(Skill::Archery, 90);
    Play(ann);
    // An infinite delay holds messages back until DeliverAll, so both purchases stay unanswered
    // while the player closes the popups and moves on.
    NetworkSimulation::Delay = std::numeric_limits<double>::infinity();
    Click(Card(upgrade_automatic_looting).button);
    Click(PurchasePopup().confirm);
    AdvanceTime(6); // until the loading popup has closed
    Click(PurchasePopup().cancel);
    Click(Card(Capes, ArcheryCape).button);
    Click(CapePopup().buy);
    AdvanceTime(6);
    CapePopup().close.click();
    Open(Content::Mining);
    // The client does not deduct the price in advance; gold changes only with the server's answer.
    EXPECT_EQ(Amount(Gold), 100'000);

    // The delay is lifted first, so that messages sent from now on arrive normally, and then those
    // held back are released.
    NetworkSimulation::Delay = 0;
    NetworkSimulation::DeliverAll();
    Synchronize();
    AdvanceTime(0.3);
    TakeScreenshot("shop-notice-for-two");
    // Both answers arrive while no purchase popup is waiting for them, so they share one notice,
    // in the order of the purchases.
    EXPECT_EQ(ClosePurchasePopup(), "You now own this upgrade in full: Auto loot<br><br>"
                                    "Archery cape, tier 1 is yours, for your mastery of Archery.");
    EXPECT_EQ(Amount(Gold), 17'000);

    // The client still believes in 17,000 gold and lets the purchase through, so the refusal must
    // come from the server. The gold is given back at the end, since both sides have to agree
    // after the restart.
    ann.Gold -= 17'000; // the gold decreases on the server only
    const auto fails = [&](const ShopEntry &card) {
        Click(card.button);
        Press(PurchasePopup().confirm);
        EXPECT_EQ(Message(), Text("purchase_failed_server"));
        CloseMessage();
    };
    fails(Card(upgrade_automatic_eating));
    fails(Card(GeneralStore, Arrow));
    EXPECT_EQ(Tiers(upgrade_automatic_eating), 0);
    EXPECT_EQ(Amount(Arrow), 0);
    EXPECT_EQ(Amount(Gold), 17'000);
    ann.Gold += 17'000;
    ExpectSynchronizedAfterRestart();
}

TEST_F(ShopStory, ItemsAndUpgradesCanBeBoughtOnAPhone)
{
    ann.Gold = 1'000'000;
    Play(ann);
    UsePhone();
    // Confirms, waits for the server's answer, gives the popups 0.3 seconds and then closes the
    // notice, so that the next tap reaches the shop.
    const auto buy = [&] {
        Tap(PurchasePopup().confirm);
        Synchronize();
        AdvanceTime(0.3);
        ClosePurchasePopup();
    };
    Tap(Card(upgrade_bank_space).button);
    PurchasePopup().amount.slider.move(5);
    TakeScreenshot("shop-tiers-phone");
    buy();
    EXPECT_EQ(Tiers(upgrade_bank_space), 5);
    Tap(Card(upgrade_automatic_eating).button);
    TakeScreenshot("shop-tier-phone");
    buy();
    EXPECT_TRUE(Sees("Bought"));
    TakeScreenshot("shop-purchased-phone");
    Tap(Card(Capes, CompletionistCape).button);
    TakeScreenshot("shop-completionist-phone");
    Tap(CapePopup().buy);
    EXPECT_EQ(Message(), Text("missing_level_requirements"));
    CloseMessage();
    ExpectSynchronized();
}

TEST_F(ShopStory, ArrowKeysMoveThroughCardsAndTiers)
{
    Play(ann);
    auto &input = Input();
    ASSERT_TRUE(input.TabTo(Card(GeneralStore, Bow).button));
    // Right leads from the bow to the arrows, Down to the card below them, and Return opens that
    // card.
    for (const auto key : {Qt::Key_Right, Qt::Key_Down, Qt::Key_Return})
        input.Type(key);
    EXPECT_EQ(PurchasePopup().title.Text(), "Rowan staff")
        << "the card below the arrows, which are beside the bow";
    AdvanceTime(0.3);
    input.Type(Qt::Key_Right);
    // The focused item is a Qt Quick item; its widget property leads back to the widget it belongs
    // to, which can be compared with the button.
    EXPECT_EQ(Window().activeFocusItem()->property("widget").value<Widget *>(), &PurchasePopup().confirm);
    Type("\x1b");
    EXPECT_FALSE(PurchasePopup().IsOpen());

    Click(Card(Capes, ArcheryCape).button);
    // Two steps right lead from tier 1 to tier 3, and one step left back to tier 2.
    input.Type(Qt::Key_Right, 2);
    input.Type(Qt::Key_Left);
    EXPECT_EQ(CapePopup().tierNumber.Text(), "2 / 3");
}

TEST_F(ShopStory, ClosingAPopupDoesNotScrollTheList)
{
    Play(ann);
    ASSERT_TRUE(Input().TabTo(Card(GeneralStore, Bow).button));
    auto &page = Shop().pages[GeneralStore];
    // The focus was put on the bow's card before this jump to the end, so scrolling back to an
    // earlier focus would show up as a changed position.
    page.scroll.SetPosition(page.scroll.End());
    const auto &lowest = page.categories[page.categories.Size() - 1].cards;
    Click((*lowest.begin()).button);
    // The last card may belong to an ordinary item or to a cape, and these open different popups.
    ASSERT_TRUE(PurchasePopup().IsOpen() || CapePopup().IsOpen());
    const auto position = page.scroll.Position();
    // Makes sure that the page did scroll; on a page that fits the screen, the comparison below
    // would prove nothing.
    EXPECT_GT(position.y(), 0);
    Input().Type(Qt::Key_Escape);
    AdvanceTime(0.5);
    EXPECT_EQ(page.scroll.Position(), position);
}
