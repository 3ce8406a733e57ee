/*
 * Opens the shop for a sample player, clicks its cards and checks the purchase popups that follow.
 * A test first adjusts `sample`, then enters the shop, which signs the player in with that data
 * and builds the cards. Purchases end up as messages in `game->sent`; handing such a message to
 * `game->Receive` plays the server's confirmation. Some tests alter the shared shop or item data
 * and must put it back, because later tests read the same objects.
 */
#include "data/inventory/InventoryLimits.h"
#include "screens/shop/ShopManager.h"
#include "screens/shop/ShopPopups.h"
#include "screens/shop/ShopPurchaseConfirmationPopup.h"
#include "screens/shop/ShopPurchaseMultipleItemsConfirmationPopup.h"
#include "screens/shop/UpgradeUnlockedPopup.h"
#include "tests/LogLines.h"
#include "tests/state/PlayerTest.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"

using enum UpgradeType;

namespace
{
// The enumeration is unscoped, so these ids convert to int wherever an item id is expected.
enum : int {
    Toolbelt = 560,
    ArcheryCape = 54,
    SecondCape = 55,
    ThirdCape = 56,
    EmberScroll = 801,
    GhostlyScroll = 803
};

class ShopScreensTest : public PlayerTest
{
protected:
    // The tutorial stage outlives the fixture. Resetting it here also covers a test that stops
    // early at a failed assertion.
    ~ShopScreensTest() override { TutorialState::SetStage(FTUEStage::Completed); }

    // Call this after changing `sample`, since the sign-in reads it. It may be called repeatedly
    // in one test, and each call replaces the shop. The messages are cleared at the end, so that
    // whatever is found in `sent` later comes from the test's own actions.
    void EnterShop()
    {
        SignIn();
        RegisterShopPopups(game->popups);
        shop.emplace(nullptr);
        shop->SetActive(true);
        game->sent.Clear();
    }
    /// Returns the card of an item or upgrade. The tab is needed, because items and upgrades may have the
    /// same id.
    ShopEntry &Card(int tab, int entityId)
    {
        // Selects the tab first, so that the card is on the open page when a test clicks it.
        shop->Panels()->SelectPanel(tab);
        for (const ShopCategoryEntry &category : shop->pages[size_t(tab)].categories)
            for (ShopEntry &card : category.cards)
                if (card.EntityId() == entityId)
                    return card;
        // The function returns a reference and has no value for a missing card, so the exception
        // ends the test instead.
        throw std::out_of_range("There is no such card");
    }
    // Upgrades are on tab 1. Items such as the bow are on tab 0 and capes on tab 2.
    ShopEntry &Card(UpgradeType type) { return Card(1, int(type)); }
    // Within one session the same popup serves each purchase, so a reference from an earlier call
    // shows the card opened last.
    ShopPurchaseConfirmationPopup &OpenPurchase(ShopEntry &card)
    {
        card.button.click();
        return *game->popups.GetPopup<ShopPurchaseConfirmationPopup>();
    }

    ShopPurchaseMultipleItemsConfirmationPopup &OpenCapePurchase()
    {
        Card(2, ArcheryCape).button.click();
        return *game->popups.GetPopup<ShopPurchaseMultipleItemsConfirmationPopup>();
    }
    // Finds the listing that sells the series of capes, identified by its first cape. The listing
    // must exist, because the result of the search is dereferenced without a check: once for the
    // iterator and once for the stored pointer.
    static const ShopItem &Capes()
    {
        return **std::ranges::find_if(ShopDatabase::SortedShopItems, [](const ShopItem *listing) {
            return listing->RewardType == RewardType::MasteryCape && listing->EntityId == ArcheryCape;
        });
    }

    std::optional<ShopManager> shop;
};
} // namespace

TEST_F(ShopScreensTest, GroupsCardsByCategory)
{
    EnterShop();
    std::vector<CategoryType> headings;
    for (const ShopCategoryEntry &category : shop->pages[0].categories)
        headings.push_back(category.Type);
    EXPECT_TRUE(std::ranges::is_sorted(headings));
    // The cosmetics are expected in the second category from the end.
    auto &cosmetics = shop->pages[0].categories[headings.size() - 2].cards;
    EXPECT_EQ(cosmetics[0].EntityId(), GhostlyScroll) << "the newest comes first";
    EXPECT_EQ(cosmetics[1].EntityId(), EmberScroll);
    EXPECT_EQ(shop->GetShopEntryByContentEntityId(Bow)->button.Text(), GetItem(Bow).GetLocalizedName(true));
    EXPECT_EQ(shop->GetShopEntryByContentEntityId(9999), nullptr);
}

TEST_F(ShopScreensTest, OmitsUnknownItems)
{
    auto &bow = const_cast<ShopItem &>(*ShopDatabase::SortedShopItems[0]);
    const LogLines log;
    // The listing is changed only while the shop builds its cards and is restored before the
    // checks. The shop still lacks the bow afterwards, which shows that the choice was made when
    // it was built.
    bow.EntityId = 9999;
    EnterShop();
    bow.EntityId = Bow;
    EXPECT_EQ(log.Count("The shop leaves out listing 0: unknown item 9999"), 1);
    EXPECT_EQ(shop->GetShopEntryByContentEntityId(Bow), nullptr);
    EXPECT_NE(shop->GetShopEntryByContentEntityId(Arrow), nullptr);
}

TEST_F(ShopScreensTest, UpdatesCardsWhenOwnedItemsChange)
{
    sample.GameMode = GameMode::Ironman;
    sample.AddItem(ThirdCape, 1);
    EnterShop();
    // One card stands for all three capes. Owning the third marks it as purchased; without any, it
    // offers the first again for 80K.
    auto &cape = Card(2, ArcheryCape);
    EXPECT_TRUE(cape.purchased.IsVisible());
    game->player.Inventory.RemoveItem(GetItem(ThirdCape), 1);
    Clock::Step(0);
    EXPECT_FALSE(cape.purchased.IsVisible());
    EXPECT_EQ(cape.costs[0].label.Text(), "80K");

    auto &haggling = Card(upgrade_last_negotiation);
    // Neither a change of language nor the unlocking of another upgrade may make this card
    // clickable.
    LocalizationManager::OnLanguageSet();
    game->upgrades.HandleNewUnlock(upgrade_fishing_boost, 1);
    Clock::Step(0);
    EXPECT_FALSE(haggling.button.IsInteractable());

    auto &fishing = Card(upgrade_fishing_boost);
    // The card names the tier on offer, not the one owned: with one tier unlocked it offers the
    // second.
    EXPECT_EQ(fishing.tier.Text(), "Tier 2");
    game->upgrades.DebugClearAllUpgrades();
    Clock::Step(0);
    EXPECT_EQ(fishing.tier.Text(), "Tier 1");
}

TEST_F(ShopScreensTest, LimitsTheAmountByThePlayersGold)
{
    struct Case {
        std::int64_t gold, maxAmount;
    };
    const int price = ShopDatabase::SortedShopItems[0]->Cost;
    // The limit is one below the number of bows the gold would buy, but at least 1 and at most
    // 9,999,999. Gold for 3 bows thus allows 2, and gold one short of 10 bows buys 9 and allows 8.
    for (const auto &[gold, maxAmount] : {Case{0, 1}, Case{2 * price - 1, 1}, Case{3 * price, 2},
                                          Case{10 * price - 1, 8}, Case{1'999'999'999, 9'999'999}}) {
        sample.Gold = gold;
        EnterShop();
        auto &amount = OpenPurchase(Card(0, Bow)).amount;
        // Too large an amount is cut to the limit, while zero and text that is not a number become
        // 1.
        for (const auto &[typed, chosen] :
             {std::pair<const char *, std::int64_t>{"99999999", maxAmount}, {"0", 1}, {"two", 1}}) {
            amount.field.edit(typed);
            EXPECT_EQ(amount.Amount(), chosen) << gold << ' ' << typed;
        }
    }
}

TEST_F(ShopScreensTest, NamesTheLastTierOfAPurchase)
{
    sample.Gold = 100'000;
    sample.Upgrades.Set(upgrade_bank_space, 9); // ten tiers
    EnterShop();
    auto &popup = OpenPurchase(Card(upgrade_bank_space));
    EXPECT_EQ(popup.title.Text(), "Inventory space, tier 11");
    // Ten tiers are owned, so buying five more ends at 10 + 5 = 15.
    popup.amount.slider.move(5);
    EXPECT_EQ(popup.title.Text(), "Inventory space, tier 15");
    popup.amount.slider.move(1);
    EXPECT_EQ(popup.title.Text(), "Inventory space, tier 11");
    // This upgrade's title carries no tier at all.
    EXPECT_EQ(OpenPurchase(Card(upgrade_automatic_eating)).title.Text(), "Auto eat");

    OpenPurchase(Card(upgrade_offline_progression));
    popup.amount.slider.move(3);
    EXPECT_EQ(popup.description.Text(), "Hours added to your offline progress in all: 3.");
}

TEST_F(ShopScreensTest, ChecksGoldAndFreeSlotsBeforeAPurchase)
{
    sample.Gold = ShopDatabase::SortedShopItems[0]->Cost - 20;
    sample.AddItem(Arrow, InventoryLimits::MaxStack() - 5);
    EnterShop();
    OpenPurchase(Card(0, Bow)).confirm.click();
    EXPECT_EQ(game->Message(), "You need 20 more gold for this.");

    auto &popup = OpenPurchase(Card(0, Arrow));
    // The stack is 5 short of its maximum, so 6 arrows are one too many. Submitting the field
    // attempts the purchase just as the button would.
    popup.amount.slider.move(6);
    popup.amount.field.submit();
    EXPECT_EQ(game->Message(), "Your inventory has no room for that much of this: Bronze arrow");
    EXPECT_EQ(game->player.GetItemAmount(Gold), sample.Gold);

    // Gold and level now suffice for the first cape, which leaves the full inventory as the only
    // obstacle.
    sample.Gold = 80'000;
    sample.SetLevel(Skill::Archery, 90);
    FillSample();
    EnterShop();
    OpenCapePurchase().buy.click();
    EXPECT_EQ(game->Message(), GetLocalizedValue("inventory_is_full2"));
    EXPECT_TRUE(game->sent.IsEmpty());
}

TEST_F(ShopScreensTest, SellsACapeWithoutSkillOrLevelRequirement)
{
    auto &cape = const_cast<Item &>(GetItem(SecondCape));
    sample.AddItem(ArcheryCape, 1);
    sample.Gold = 160'000;
    EnterShop();
    auto &listing = const_cast<ShopItem &>(Capes());
    // Removes the boost and the level requirement from the shared data and keeps the old values,
    // which are put back at the end of the test.
    const auto boost = std::exchange(cape.SkillBoost, {});
    const auto levels = std::exchange(listing.MultipleItemEntries[1].SkillRequirements, {});
    auto &popup = OpenCapePurchase();
    // With the first cape owned, the popup offers the second. Since no skill is required any more,
    // only the previous cape remains to be named.
    EXPECT_EQ(popup.requirement.Text(), GetLocalizedValue("previous_tier_cape"));
    popup.buy.click();
    // Returns the purchase message as the server's confirmation, which opens the popup about the
    // new cape.
    game->Receive(game->sent.Take<PurchaseShopItemMessage>());
    EXPECT_EQ(game->popups.GetPopup<UpgradeUnlockedPopup>()->description.Text(),
              cape.GetLocalizedName(true) + " is yours.");
    cape.SkillBoost = boost;
    listing.MultipleItemEntries[1].SkillRequirements = levels;
}

TEST_F(ShopScreensTest, RequiresThePurchaseOfTheBowInTheTutorial)
{
    TutorialState::SetStage(FTUEStage::PurchaseBowStage);
    EnterShop();
    auto &card = Card(0, Bow);
    EXPECT_TRUE(shop->pages[0].scroll.IsLocked());
    auto &popup = OpenPurchase(card);
    // Cancel, close and escape must all fail to close the popup at this stage. The second that
    // passes would reveal a delayed closing.
    popup.cancel.click();
    popup.close.click();
    game->popups.pressEscape();
    Clock::Step(1);
    ASSERT_TRUE(popup.IsOpen());
    popup.confirm.click();
    game->Receive(game->sent.Take<PurchaseShopItemMessage>());
    EXPECT_EQ(game->player.GetItemAmount(Bow), 1);
    EXPECT_EQ(game->player.GetItemAmount(Gold), 0);
    EXPECT_FALSE(popup.IsOpen());
    // The lock has to go as soon as the stage changes, without entering the shop again.
    TutorialState::SetStage(FTUEStage::Completed);
    EXPECT_FALSE(shop->pages[0].scroll.IsLocked());
}

TEST_F(ShopScreensTest, ConfirmsAToolbeltUpgradeWithoutAToolbelt)
{
    for (const bool owned : {false, true}) {
        sample.Gold = 50'000;
        if (owned)
            sample.AddItem(Toolbelt, 1);
        EnterShop();
        OpenPurchase(Card(upgrade_toolbelt)).confirm.click();
        // Without the toolbelt item a further question opens and nothing is sent yet. With it, the
        // purchase is sent directly.
        EXPECT_EQ(game->popups.PopupIsActive(HardPopup::ConfirmationPopup), !owned);
        EXPECT_EQ(bool(game->sent.IsEmpty()), !owned);
    }
}
