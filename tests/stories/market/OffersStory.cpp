#include "engine/GameTime.h"
#include "messages/MessageType.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "screens/market/MarketAccess.h"
#include "server/quests/Quests.h"
#include "state/account/GuestModeManager.h"
#include "tests/stories/market/MarketStory.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"

using namespace SampleItems;

namespace
{
constexpr int PatronSeal = 337, BoundPatronSeal = 551, FrostLantern = 802;

std::string TextOf(const MarketOffers &offers)
{
    std::string text;
    for (const auto &marketOffer : offers.Places)
        if (marketOffer)
            text += (marketOffer->IsBuyOffer ? "buys " : "sells ") + WriteRecord(marketOffer->Record) + '\n';
    return text;
}

const SyncCheck offers("market offers", [](const Player &serverPlayer, PracticeServer &) {
    const auto &market = PlayerMarket::Instance();
    if (market.InitialOfferQueryDone())
        EXPECT_EQ(TextOf(market.Offers()), TextOf(serverPlayer.Offers));
});
} // namespace

TEST_F(MarketStory, ASoldOffersGoldIsCollected)
{
    Ann().AddItem(Ore, 120);
    server->Console.Run("quest Ann ListItem daily 3");
    Play(Ann());
    OpenMarket();
    TakeScreenshot("market-front-empty");
    EXPECT_TRUE(Sees("Nothing has been traded yet today."));
    Click(Page().front.createSellOffer);
    Click(Form().suggestions.query);
    EXPECT_TRUE(Sees("Type a part of an item's name."));
    Type("silver");
    EXPECT_TRUE(Sees("Nothing found."));
    Form().suggestions.query.Change("copper o");
    TakeScreenshot("market-form-suggestions");
    ASSERT_EQ(Form().suggestions.entries.Size(), 1u);
    EXPECT_TRUE(Has(Form().suggestions.entries[0].name, "(120)"));
    Click(Form().suggestions.entries[0].name);
    ASSERT_TRUE(HasPrices());
    EXPECT_FALSE(Form().suggestions.list.IsVisible());
    EnterAmountAndPrice("130", "20");
    EXPECT_EQ(Form().quantity.Text(), "120") << "the player has no more";
    EnterAmountAndPrice("100", "20");
    EXPECT_TRUE(Has(Form().total, "1,950")) << Form().total.Text();
    EXPECT_TRUE(Has(Form().total, "2,000"));
    TakeScreenshot("market-form-sell");
    Press(Form().confirm);
    ASSERT_TRUE(Page().front.IsActive());
    EXPECT_EQ(Owned(Ore), 20);
    const auto *quests = server->Quests.ListsOf(Ann()).Find(QuestPeriodType::Daily);
    EXPECT_EQ(
        std::ranges::find(quests->Quests, QuestType::ListItem, &NetworkQuestEntry::QuestType)->Completions,
        1);

    Open(Content::Inventory);
    PlaceBotOffer("Runa buys copper_ore 40 20");
    ASSERT_EQ(Toasts().size(), 1u);
    EXPECT_NE(Toasts()[0].find("Copper ore"), std::string::npos) << Toasts()[0];
    OpenMarket();
    TakeScreenshot("market-front-partly-sold");
    auto &view = OpenOffer(0);
    TakeScreenshot("market-offer");
    EXPECT_EQ(view.claimableGold.Text(), "780");
    Press(view.collect);
    EXPECT_EQ(Owned(Gold), 780);
    EXPECT_TRUE(view.IsOpen()) << "60 are still for sale";
    Press(view.abort);
    EXPECT_EQ(view.claimableItems.Text(), "60");
    ExpectSynchronized();

    StayOffline("Ann", std::chrono::minutes(1));
    game->popups.ClosePopupIfActive(HardPopup::LoginPopup);
    OpenMarket();
    Press(Page().front.collectAll);
    EXPECT_EQ(Owned(Ore), 80);
    EXPECT_EQ(PlayerMarket::Instance().Offers().Count(), 0);
    Click(Page().front.createSellOffer);
    SelectItem("copper o");
    EXPECT_EQ(Form().price.Text(), "7") << "without a buy offer, the merchant's price is used";
    Click(Form().abort);
    server->WebApi.ForcedStatuses = {{"/PlayerMarket/player/recent/{player}", 503}};
    Click(Page().front.tradingHistory);
    EXPECT_EQ(NextMessage(), Text("api_communication_failed"));
    CloseMessage();
    server->WebApi.ForcedStatuses.clear();
    Click(Page().front.tradingHistory);
    auto &history = Popup<TradingHistoryPopup>();
    ASSERT_TRUE(WaitUntil([&] { return history.IsOpen(); }));
    ASSERT_EQ(history.entries.Size(), 1u);
    EXPECT_TRUE(Has(history.entries[0].processedItems, "40 of 100"))
        << history.entries[0].processedItems.Text();
    TakeScreenshot("market-history");
}

TEST_F(MarketStory, BuysAtTheSellersPrice)
{
    Ann().Gold = 5000;
    PlaceBotOffer("Eskil sells spruce_plank 10 30");
    PlaceBotOffer("Eskil sells spruce_plank 10 40");
    Play(Ann());
    OpenMarket();
    Click(Page().front.createBuyOffer);
    SelectItem("spruce pl");
    EXPECT_EQ(Form().price.Text(), "30");
    EnterAmountAndPrice("15", "45");
    Click(Form().confirm);
    EXPECT_TRUE(Popup<ConfirmationPopup>().IsOpen()) << "45 is far above the usual 35";
    EXPECT_EQ(Owned(Gold), 5000);
    Press(Popup<ConfirmationPopup>().accept);
    EXPECT_EQ(Owned(Gold), 5000 - 675);
    auto &view = OpenOffer(0);
    EXPECT_EQ(view.claimableItems.Text() + " and " + view.claimableGold.Text(), "15 and 175");
    Press(view.collect);
    EXPECT_EQ(Owned(Plank), 15);
    EXPECT_EQ(Owned(Gold), 5000 - 675 + 175);
    EXPECT_FALSE(view.IsOpen()) << "the offer is complete";
    ExpectSynchronized();

    // Creates an offer to buy 50 items. Another player sells 20 of them now, and the rest while the player is
    // offline.
    Click(Page().front.createBuyOffer);
    SelectItem("copper o");
    EnterAmountAndPrice("50", "7");
    Press(Form().confirm);
    PlaceBotOffer("Tjark sells copper_ore 20 7");
    EXPECT_EQ(PlayerMarket::Instance().Offers().Places[0]->Record.ClaimableItems, 20);
    StayOffline("Ann", std::chrono::minutes(1));
    game->popups.ClosePopupIfActive(HardPopup::LoginPopup);
    server->Console.Run("market-offer Tjark sells copper_ore 30 5");
    OpenMarket();
    const auto &offer = PlayerMarket::Instance().Offers().Places[0]->Record;
    EXPECT_EQ(offer.ClaimableItems, 50);
    EXPECT_EQ(offer.AmountLeft, 0);
}

TEST_F(MarketStory, AsksBeforeBuyingASealThatCannotBeSoldAgain)
{
    Ann().Gold = 400'000;
    Play(Ann());
    OpenMarket();
    Click(Page().front.createBuyOffer);
    SelectItem("patron");
    EnterAmountAndPrice("1", "330000");
    Press(Form().confirm);
    EXPECT_EQ(Popup<ConfirmationPopup>().question.Text(), Text("premium_player_shop_purchase_confirmation"));
    EXPECT_EQ(Owned(Gold), 400'000);
    Press(Popup<ConfirmationPopup>().accept);
    EXPECT_EQ(Owned(Gold), 70'000);
}

TEST_F(MarketStory, CollectsOnlyWhatFits)
{
    Ann().Gold = 1000;
    Ann().AddItem(Ore, 2'000'000'000 - 5);
    Play(Ann());
    OpenMarket();
    NetworkClient::SendData(CreateBuyOfferMessage{.ItemId = Ore, .Amount = 10, .Price = 20});
    NetworkClient::SendData(CreateBuyOfferMessage{.ItemId = PatronSeal, .Amount = 1, .Price = 300});
    Synchronize();
    PlaceBotOffer("Tjark sells copper_ore 10 20");
    PlaceBotOffer("Torvald sells patron_seal 1 300");
    Press(Page().front.collectAll);
    EXPECT_EQ(Message(), Text("inventory_too_full_to_collect_some_items"));
    EXPECT_EQ(PlayerMarket::Instance().Offers().Count(), 1);
    EXPECT_EQ(Owned(BoundPatronSeal), 1) << "the seal can be traded only once";
    CloseMessage();
    TakeScreenshot("market-front-full");
    Press(Page().front.collectAll);
    EXPECT_EQ(Message(), Text("inventory_is_full2"));
}

TEST_F(MarketStory, OffersWhatIsLeftIfATaskUsesTheItems)
{
    Ann().AddItem(Ore, 40);
    Play(Ann());
    OpenMarket();
    Click(Page().front.createSellOffer);
    SelectItem("copper o");
    EnterAmountAndPrice("40", "8");
    server->Console.Run("use Ann copper_ore 3");
    Synchronize();
    Press(Form().confirm);
    EXPECT_EQ(PlayerMarket::Instance().Offers().Places[0]->Record.OriginalFullAmount, 37);
}

TEST_F(MarketStory, AListedPriceCanBeAccepted)
{
    server->Bots.EnableHabits("market");
    Ann().Gold = 5000;
    Ann().AddItem(Ore, 30);
    Play(Ann());
    OpenMarket();
    auto &front = Page().front;
    ASSERT_TRUE(front.hotItems[8].item.IsVisible()) << "nine items were traded recently";
    EXPECT_TRUE(Has(front.hotItems[0].item, "Copper ore"));
    EXPECT_TRUE(Has(front.hotItems[0].volume, "100"));
    TakeScreenshot("market-front-hot-items");
    Click(front.hotItems[0].item);
    auto &search = Page().search;
    ASSERT_TRUE(WaitUntil([&] { return search.details.IsVisible(); }));
    EXPECT_TRUE(Has(search.recentVolume, "100"));
    ASSERT_EQ(search.buyPrices.Size(), 1u);
    ASSERT_EQ(search.sellPrices.Size(), 1u);
    TakeScreenshot("market-search");

    Click(search.buyPrices[0].text);
    ASSERT_TRUE(HasPrices());
    EXPECT_FALSE(Form().IsBuyOffer());
    EXPECT_EQ(Form().price.Text(), "7");
    EnterAmountAndPrice("3", "9");
    Click(Form().priceInfo);
    ASSERT_TRUE(StepUntil([&] { return !game->popups.PopupIsActive(HardPopup::LoadingPopup); }));
    Click(search.back);
    ASSERT_TRUE(Form().IsActive());
    EXPECT_EQ(Form().quantity.Text() + " at " + Form().price.Text(), "3 at 9") << "typed values are kept";
    Click(Form().abort);
    ASSERT_TRUE(front.IsActive());

    Click(front.search);
    Click(search.sellPrices[0].text);
    ASSERT_TRUE(HasPrices());
    EXPECT_TRUE(Form().IsBuyOffer());
    EXPECT_EQ(Form().price.Text(), "8");
    TakeScreenshot("market-form-buy");
    UsePhone();
    TakeScreenshot("market-form-buy-phone");
    Click(Form().abort);
    TakeScreenshot("market-front-phone");
}

TEST_F(MarketStory, SuggestedPricesAreAcceptedWithoutAWarning)
{
    server->Bots.EnableHabits("market");
    AddPlayer("Bo").Offers.Add( // an offer that is worse than the merchant's
        {false, {.Id = "1", .ItemId = Coal, .Price = 1000, .OriginalFullAmount = 1, .AmountLeft = 1}});
    Ann().Gold = 100'000;
    Ann().AddItem(Loaf, 200);
    Play(Ann());
    OpenMarket();
    for (const auto &[createOffer, item] :
         {std::pair(&Page().front.createBuyOffer, "coal"), {&Page().front.createSellOffer, "woodsman's l"}}) {
        Click(*createOffer);
        ASSERT_NO_FATAL_FAILURE(SelectItem(item));
        TakeScreenshot("market-form-suggested-price");
        Form().quantity.Change("200");
        Press(Form().confirm);
        ASSERT_TRUE(Page().front.IsActive()) << "no confirmation dialog opens";
    }
    AdvanceTime(26);
    Synchronize();
    for (const int place : {0, 1})
        EXPECT_EQ(PlayerMarket::Instance().Offers().Places.at(place)->Record.AmountLeft, 0);
}

TEST_F(MarketStory, ShowsOffersInEveryState)
{
    Ann().Gold = 1'900'000'000;
    Ann().AddItem(Ore, 5000);
    Ann().AddItem(PatronSeal, 1);
    Play(Ann());
    OpenMarket();
    for (const auto &[itemId, amount, price] : {std::tuple(int(Plank), 20, 40),
                                                {int(Coal), 1'500'000, 999},
                                                {int(Loaf), 5, 70},
                                                {int(RawFish), 9, 9}})
        NetworkClient::SendData(CreateBuyOfferMessage{.ItemId = itemId, .Amount = amount, .Price = price});
    for (const auto &[itemId, amount, price] :
         {std::tuple(int(Ore), 100, 20), {int(Ore), 4000, 25}, {PatronSeal, 1, 1'999'999'999}})
        NetworkClient::SendData(CreateSellOfferMessage{.ItemId = itemId, .Amount = amount, .Price = price});
    Synchronize();
    PlaceBotOffer("Eskil sells spruce_plank 12 30");
    PlaceBotOffer("Torvald sells woodsman_loaf 5 70");
    PlaceBotOffer("Runa buys copper_ore 100 20");
    Press(OpenOffer(3).abort);
    Popup<ViewPlayerMarketOfferPopup>().Close();
    int ready = 0;
    for (auto &entry : Page().front.offers)
        ready += entry.collectable.IsVisible();
    EXPECT_EQ(ready, 4);
    AdvanceTime(16); // until the toasts have closed
    TakeScreenshot("market-front-filled");
    UsePhone();
    TakeScreenshot("market-front-filled-phone");
}

TEST_F(MarketStory, AppliesALateResponseAfterThePopupWasClosed)
{
    Ann().AddItem(Ore, 30);
    Play(Ann());
    OpenMarket();
    NetworkClient::SendData(CreateSellOfferMessage{.ItemId = Ore, .Amount = 10, .Price = 20});
    Synchronize();
    PlaceBotOffer("Runa buys copper_ore 10 20");
    server->GameServer.Replace<ClaimPlayerMarketOrderItemsMessage>([&](auto &, const auto &) {});
    auto &view = OpenOffer(0);
    Click(view.collect);
    AdvanceTime(6); // until the loading popup has closed
    view.Close();
    Open(Content::Inventory);
    EXPECT_EQ(Owned(Gold), 0);

    const auto record = Ann().Offers.Places[0]->Record;
    Ann().Offers.MarkAsCollected(record.Id);
    Ann().AddItem(Gold, record.ReimbursedGold);
    server->GameServer.Notify(Ann(), PlayerMarketOfferItemsClaimedMessage{.MarketOffer = record});
    Synchronize();
    EXPECT_EQ(Owned(Gold), 195);
    EXPECT_FALSE(view.IsActive());

    server->GameServer.Notify(Ann(), CancelSellOfferMessage{.DocumentId = record.Id});
    Synchronize();
    EXPECT_FALSE(game->popups.PopupIsActive(HardPopup::ViewPlayerMarketOfferPopup)) << "the popup has closed";
}

TEST_F(MarketStory, ListingFromTheInventoryRequiresTheLoadedMarket)
{
    Ann().AddItem(Ore, 30);
    server->GameServer.IgnoredRequests.insert(MessageType::RequestPlayerMarketOrdersMessage);
    Play(Ann());
    const auto list = [&] {
        Popups::Prepare<InventoryItemInteractionPopup>().Initialize(ItemDatabase::GetItem(Ore), {});
        AdvanceTime(0.2);
        Popup<InventoryItemInteractionPopup>().listForSale.click();
        AdvanceTime(0.2);
    };
    list();
    EXPECT_EQ(Message(), Text("open_player_market_page_first"));
    CloseMessage();
    game->popups.CloseAllActivePopups();
    server->GameServer.IgnoredRequests.clear();
    OpenMarket();
    Open(Content::Inventory);
    list();
    ASSERT_EQ(NavigationManager::Instance().ActiveContent(), Content::PlayerMarket);
    ASSERT_TRUE(HasPrices());
    EXPECT_EQ(Form().SelectedItem()->ItemId, Ore);
    EXPECT_FALSE(Popup<InventoryItemInteractionPopup>().IsActive());
}

TEST_F(MarketStory, ShowsThePricesOfTheSelectedItem)
{
    Ann().Gold = 5000;
    PlaceBotOffer("Tjark sells copper_ore 10 8");
    PlaceBotOffer("Eskil sells spruce_plank 10 30");
    Play(Ann());
    OpenMarket();
    Click(Page().front.createBuyOffer);
    server->WebApi.Delay = 1;
    Form().SelectItemAsync(ItemDatabase::GetItem(Ore), 1, 0);
    AdvanceTime(0.5);
    Form().SelectItemAsync(ItemDatabase::GetItem(Plank), 1, 0);
    ASSERT_TRUE(StepUntil([] { return Form().quantity.IsInteractable(); }));
    EXPECT_EQ(Form().price.Text(), "30");

    server->WebApi.Delay = 0;
    server->WebApi.ForcedStatuses["/PlayerMarket/items/prices/latest/{item}"] = 500;
    Form().SelectItemAsync(ItemDatabase::GetItem(Ore), 1, 0);
    ASSERT_TRUE(HasPrices());
    EXPECT_EQ(NextMessage(), Text("api_communication_failed"));
    CloseMessage();
    EXPECT_EQ(Form().price.Text(), "0") << "the previous item's price must not be used";
    Click(Form().decrement);
    EXPECT_EQ(Form().price.Text(), "0") << "decreasing must not wrap around";
    EnterAmountAndPrice("2", "1000");
    Press(Form().confirm);
    EXPECT_EQ(Owned(Gold), 3000) << "without an average price, no confirmation dialog opens";
}

TEST_F(MarketStory, AnOfferCanBeMadeByKeyboard)
{
    Ann().AddItem(Ore, 30);
    Ann().AddItem(Tin, 30);
    Play(Ann());
    OpenMarket();
    Click(Page().front.createSellOffer);
    Type("ore");
    ASSERT_EQ(Form().suggestions.entries.Size(), 2u);
    Input().Type(Qt::Key_Down, 2);
    ASSERT_TRUE(Form().suggestions.list.IsVisible()) << "the list is visible while the field has the focus";
    Type("\n");
    ASSERT_TRUE(HasPrices());
    EXPECT_EQ(Form().SelectedItem()->ItemId, Tin);
    Type("3000");
    EXPECT_EQ(Form().quantity.Text(), "30") << "all that the player has";
    ASSERT_TRUE(Input().TabTo(Form().price));
    ASSERT_TRUE(Input().TabTo(Form().quantity));
    Type("12");
    EXPECT_EQ(Form().quantity.Text(), "12") << "replaces the previous value";
    EXPECT_FALSE(Form().suggestions.list.IsVisible());
    ASSERT_TRUE(Input().TabTo(Form().price));
    Type("20\n");
    Synchronize();
    EXPECT_EQ(Owned(Tin), 18);
    AdvanceTime(0.3);
    Type("\t\n");
    EXPECT_TRUE(Form().IsActive()) << "The focus has stayed on the page, on the button for the next offer.";
}

TEST_F(MarketStory, RejectsANinthOfferAndPlayersWhoMayNotTrade)
{
    Ann().AddItem(Ore, 30);
    Play(Ann());
    OpenMarket();
    for (int i = 0; i < 8; ++i)
        NetworkClient::SendData(CreateSellOfferMessage{.ItemId = Ore, .Amount = 1, .Price = 100});
    Synchronize();
    Click(Page().front.createSellOffer);
    AdvanceTime(0.2);
    EXPECT_NE(Message().find("8"), std::string::npos) << Message();
    CloseMessage();
    PlaceBotOffer("Tjark buys copper_ore 10 8");
    Click(Page().front.search);
    Page().search.SelectItemAsync(ItemDatabase::GetItem(Ore));
    ASSERT_TRUE(WaitUntil([] { return Page().search.details.IsVisible(); }));
    EXPECT_FALSE(Page().search.buyPrices[0].text.IsInteractable());
    TakeScreenshot("market-search-full");
    ExpectSynchronized();

    PlayerData::Instance().GameMode = GameMode::Ironman;
    EXPECT_FALSE(MarketAccess::IsGranted());
    EXPECT_EQ(Message(), Text("cant_do_that_in_ironman"));
    CloseMessage();
    PlayerData::Instance().GameMode = GameMode::Default;
    GuestModeManager::Instance().UpdateGuestStatus(true, false);
    EXPECT_FALSE(MarketAccess::IsGranted());
    ASSERT_EQ(Toasts().size(), 1u);
    EXPECT_EQ(Toasts()[0], Text("feature_requires_registration"));
    GuestModeManager::Instance().UpdateGuestStatus(false, false);
}

TEST_F(MarketStory, OpensForAGuestAfterTheRegistration)
{
    Play(Ann());
    GuestModeManager::Instance().UpdateGuestStatus(true, false);
    OpenMarket();
    Click(Page().front.createBuyOffer);
    ASSERT_EQ(Toasts().size(), 1u);
    EXPECT_EQ(Toasts()[0], Text("feature_requires_registration"));
    EXPECT_TRUE(Page().front.IsActive());
    game->popups.ClosePopupIfActive(HardPopup::AccountVerificationPopup);
    GuestModeManager::Instance().UpdateGuestStatus(false, true);
    Synchronize();
    AdvanceTime(0.1);
    EXPECT_TRUE(PlayerMarket::Instance().InitialOfferQueryDone()) << "loaded without leaving the page";
    Click(Page().front.createBuyOffer);
    EXPECT_TRUE(Form().IsActive());
}

TEST_F(MarketStory, RepeatsFailedRequestsAndShowsNoErrorOnOtherPages)
{
    constexpr auto volumes = "/PlayerMarket/items/volume/history";
    constexpr auto prices = "/PlayerMarket/items/prices/latest/{item}";
    Ann().AddItem(Ore, 5);
    server->WebApi.ForcedStatuses = {{volumes, 503}, {prices, 503}};
    Play(Ann());
    Open(Content::PlayerMarket);
    Synchronize();
    ASSERT_TRUE(WaitUntil([&] { return server->WebApi.Requests[volumes] == 1; }));
    server->WebApi.ForcedStatuses.erase(volumes);
    // The client repeats the request some time after the error has arrived.
    EXPECT_TRUE(StepUntil([] { return !Page().front.hotItems[0].loading.IsVisible(); }, 0.01));

    Click(Page().front.createSellOffer);
    Form().suggestions.query.Change("copper o");
    server->WebApi.Delay = 2;
    Click(Form().suggestions.entries[0].name);
    EXPECT_EQ(Form().total.Text(), Text("loading"));
    EXPECT_FALSE(Form().confirm.IsInteractable());
    ASSERT_TRUE(WaitUntil([&] { return server->WebApi.Requests[prices] == 1; }));
    Open(Content::Combat);
    AdvanceTime(3);
    Synchronize();
    EXPECT_EQ(Message(), "") << "no error is shown on other pages";

    server->WebApi.Delay = 0;
    Open(Content::PlayerMarket);
    EXPECT_EQ(NextMessage(), Text("api_communication_failed"));
    EXPECT_TRUE(HasPrices()) << "a price can still be typed";
}

TEST_F(MarketStory, ANewAccountCannotSellSomeItems)
{
    Ann().AddItem(FrostLantern, 15'000);
    Play(Ann());
    Ann().Created = NetworkClient::BackendLoginResult->Account.CreatedUtc = GameTime::Now();
    OpenMarket();
    Click(Page().front.createSellOffer);
    ASSERT_NO_FATAL_FAILURE(SelectItem("lantern"));
    Press(Form().confirm);
    EXPECT_EQ(Message(), "Your account has to be 72 hours old before you can part with this.");
    EXPECT_EQ(Owned(FrostLantern), 15'000);
    CloseMessage();
    EXPECT_TRUE(Form().IsActive()) << "another item can be selected";
}
