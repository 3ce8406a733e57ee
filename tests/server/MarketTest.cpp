#include "server/market/Market.h"

#include "data/quests/QuestDatabase.h"
#include "engine/GameTime.h"
#include "messages/MarketMessages.h"
#include "server/quests/Quests.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;
using namespace std::chrono_literals;

namespace
{
constexpr int BoundPatronSeal = 551, FrostLantern = 802;

/// Ada trades with bots, which only do what the console tells them.
class MarketTest : public ServerTest
{
protected:
    MarketTest()
    {
        GameTime::Set(DateTime(2030, 6, 10, 12));
        ada.IsVerified = true;
        ada.Gold = 10'000;
        ada.AddItem(Ore, 100);
        ada.AddItem(BoundPatronSeal, 1);
        SignIn();
    }
    ~MarketTest() override { GameTime::Reset(); }

    template<class Request>
    ErrorType RequestError(int itemId, int amount, int price)
    {
        client->Send(Request{.ItemId = itemId, .Amount = amount, .Price = price});
        return client->Receive<ErrorMessage>().Error;
    }
    MarketOfferNetwork Buy(int itemId, int amount, int price)
    {
        client->Send(CreateBuyOfferMessage{.ItemId = itemId, .Amount = amount, .Price = price});
        return client->Receive<BuyOfferCreatedConfirmationMessage>().MarketOffer;
    }
    MarketOfferNetwork Sell(int itemId, int amount, int price)
    {
        client->Send(CreateSellOfferMessage{.ItemId = itemId, .Amount = amount, .Price = price});
        return client->Receive<SellOfferCreatedConfirmationMessage>().MarketOffer;
    }
    void Bot(const std::string &offer)
    {
        const auto answer = server->Console.Run("market-offer " + offer);
        EXPECT_NE(answer.find("has sent"), std::string::npos) << answer;
    }
    MarketOfferNetwork Update() { return client->Receive<UpdatePlayerMarketOfferMessage>().Offer; }
};
} // namespace

TEST_F(MarketTest, RejectsInvalidOffers)
{
    struct {
        int itemId, amount, price;
    } const sales[] = {{Ore, 0, 5},   {Ore, -3, 5},           {Ore, 5, 0},
                       {Ore, 101, 5}, {Gold, 5, 5},           {BoundPatronSeal, 1, 5},
                       {-7, 1, 5},    {Ore, 100, 20'000'001}, {Tin, 1, 5}};
    for (const auto &[itemId, amount, price] : sales)
        EXPECT_EQ(RequestError<CreateSellOfferMessage>(itemId, amount, price), ErrorType::GenericFailure)
            << itemId << ' ' << amount << ' ' << price;
    EXPECT_EQ(RequestError<CreateBuyOfferMessage>(Ore, 100, 101), ErrorType::GenericFailure);
    ada.Created = GameTime::Now() - 71h;
    ada.AddItem(FrostLantern, 15'000);
    EXPECT_EQ(RequestError<CreateSellOfferMessage>(FrostLantern, 15'000, 3), ErrorType::GenericFailure)
        << "each new account is given as many";
    ada.IsVerified = false;
    EXPECT_EQ(RequestError<CreateBuyOfferMessage>(Ore, 1, 1), ErrorType::GenericFailure);
    ada.GameMode = GameMode::Ironman;
    EXPECT_EQ(RequestError<CreateBuyOfferMessage>(Ore, 1, 1), ErrorType::IronmenCantDoThis);
    EXPECT_EQ(ada.GetItemAmount(Ore), 100);
    EXPECT_EQ(ada.Gold, 10'000);
}

TEST_F(MarketTest, TradesBestPriceFirstThenTheOldest)
{
    Bot("Runa sells raw_brookfin 5 12");
    Bot("Torvald sells raw_brookfin 5 10");
    Bot("Runa sells raw_brookfin 5 10");
    Buy(RawFish, 12, 11);
    auto offer = Update();
    EXPECT_EQ(offer.AmountLeft, 2) << "12 is too much for her";
    EXPECT_EQ(offer.ClaimableItems, 10);
    EXPECT_EQ(offer.ReimbursedGold, 10);
    EXPECT_EQ(offer.AllGoldProcessedInTrade, 100);
    EXPECT_EQ(server->Market.Tax(), 2) << "each sale's 50 gold bring 49";

    Bot("Torvald sells raw_brookfin 2 3");
    offer = Update();
    EXPECT_EQ(offer.AllGoldProcessedInTrade, 122) << "the older offer names the price";
    EXPECT_EQ(offer.Status, MarketOfferStatus::Completed);

    Sell(Ore, 10, 5);
    Buy(Ore, 10, 5);
    EXPECT_EQ(server->Market.Find(Ore, true).size(), 1u) << "nobody trades with himself";
}

TEST_F(MarketTest, ProtectsOtherPlayersOffersAndClaimsOnce)
{
    Bot("Runa sells raw_brookfin 5 12");
    const auto others = server->Market.Find(RawFish, false).front().Offer->Record.Id;
    const auto own = Sell(Ore, 10, 5).Id;
    client->Send(CancelSellOfferMessage{.DocumentId = others});
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, ErrorType::GenericFailure);
    client->Send(CancelBuyOfferMessage{.DocumentId = own});
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, ErrorType::GenericFailure);
    client->Send(CancelSellOfferMessage{.DocumentId = own});
    client->Receive<CancelSellOfferMessage>();
    client->Send(CancelSellOfferMessage{.DocumentId = own});
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, ErrorType::GenericFailure);
    for (int i = 0; i < 2; ++i)
        client->Send(ClaimPlayerMarketOrderItemsMessage{.DocumentId = own});
    EXPECT_EQ(client->Receive<PlayerMarketOfferItemsClaimedMessage>().MarketOffer.ClaimableItems, 10);
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, ErrorType::GenericFailure);
    EXPECT_EQ(ada.GetItemAmount(Ore), 100);
    EXPECT_EQ(ada.Trades.size(), 0u) << "nothing was traded";
}

TEST_F(MarketTest, CountsAnOfferForAQuestAfterTheResponse)
{
    server->Quests.Put(ada, QuestPeriodType::Daily, *QuestDatabase::TryLoadQuestByType(QuestType::ListItem),
                       1);
    client->Receive<ReceiveQuestsMessage>();
    EXPECT_EQ(RequestError<CreateSellOfferMessage>(Ore, 0, 5), ErrorType::GenericFailure);
    Buy(Ore, 1, 1);
    Sell(Ore, 10, 5);
    EXPECT_EQ(client->Receive<QuestCompletedMessage>().QuestType, QuestType::ListItem);
}

TEST_F(MarketTest, CollectsNothingThatDoesNotFit)
{
    const auto id = Sell(Ore, 10, 200).Id;
    Bot("Torvald buys copper_ore 10 200");
    Update();
    ada.Gold = 1'999'999'000;
    client->Send(ClaimPlayerMarketOrderItemsMessage{.DocumentId = id});
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, ErrorType::InventoryTooFull);
    client->Send(PlayerMarketCollectAllOffersMessage());
    client->Receive<PlayerMarketCollectAllOffersMessage>();
    EXPECT_EQ(ada.Offers.Find(id)->Record.ReimbursedGold, 1950);
    ada.Gold = 0;
    client->Send(PlayerMarketCollectAllOffersMessage());
    client->Receive<PlayerMarketCollectAllOffersMessage>();
    EXPECT_EQ(ada.Gold, 1950);
    EXPECT_EQ(ada.Offers.Count(), 0);
    ASSERT_EQ(ada.Trades.size(), 1u);
    EXPECT_EQ(ada.Trades[0].TotalGoldProcessedInTrade, 2000);
}

TEST_F(MarketTest, WeightsAveragePricesByAmount)
{
    TradeStatistics sums;
    EXPECT_EQ(sums.GetAveragePrice(Ore, 1), 8) << "the bots' price, where nothing was traded";
    sums.Add(Ore, 10, 100);
    GameTime::Set(GameTime::Now() + 48h);
    sums.Add(Ore, 20, 400);
    sums.Add(Ore, 10, 260);
    EXPECT_EQ(sums.GetAveragePrice(Ore, 1), 22);
    EXPECT_EQ(sums.GetAveragePrice(Ore, 7), 19);
    EXPECT_EQ(sums.CountItemsInLastDays(Ore, 1), 30);
    GameTime::Set(GameTime::Now() + 24h * 29);
    sums.Add(Ore, 1, 1);
    EXPECT_EQ(sums.ByItem.At(Ore).size(), 2u) << "the first hour is more than thirty days old";
}

TEST_F(MarketTest, KeepsOffersAfterARestart)
{
    Sell(Ore, 10, 5);
    Bot("Runa buys copper_ore 4 5");
    client.reset();
    server.reset();
    server = std::make_unique<PracticeServer>(port);
    const auto &offer = server->Players.Find("Ada")->Offers.Places.at(0)->Record;
    EXPECT_EQ(offer.AmountLeft, 6);
    EXPECT_EQ(offer.ReimbursedGold, 20) << "the tax takes no half coins";
    EXPECT_EQ(server->Market.Sums().CountItemsInLastDays(Ore, 1), 4);
    EXPECT_EQ(server->Market.Find(Ore, false).size(), 1u);
}

TEST_F(MarketTest, ABotAcceptsAFifthOfGoodOffersAtATime)
{
    ada.AddItem(Coal, 22);
    const auto good = Sell(Coal, 11, 15).Id, dear = Sell(Coal, 11, 16).Id;
    server->Bots.EnableHabits("market");
    const auto left = [&](const std::string &id) { return ada.Offers.Find(id)->Record.AmountLeft; };
    EXPECT_EQ(left(good), 8);
    for (int i = 0; i < 4; ++i)
        Clock::Step(5.1);
    EXPECT_EQ(left(good), 0);
    EXPECT_EQ(left(dear), 11);
}

TEST_F(MarketTest, ABotSellsAnyAmount)
{
    ada.Gold = 1'000'000;
    const auto id = Buy(Coal, 10'000, 20).Id;
    server->Bots.EnableHabits("market");
    for (int i = 0; i < 4; ++i)
        Clock::Step(5.1);
    EXPECT_EQ(ada.Offers.Find(id)->Record.ClaimableItems, 10'000);
}

TEST_F(MarketTest, BotsTradeWithEachOtherEvenIfTheirGoldIsSpent)
{
    for (auto &bot : server->Bots)
        bot.Player.Gold = 0;
    server->Bots.EnableHabits("market");
    EXPECT_EQ(server->Market.Sums().ByItem.Size(), 9u);
}

TEST_F(MarketTest, BotsBuyBasicItemsWithinMinutes)
{
    server->Bots.EnableHabits("market");
    for (const int itemId : {Ore, Tin, SpruceLog, RawFish, CookedFish, Plank, BronzeBar, Arrow}) {
        const int price = server->Market.Find(itemId, false).at(0).Offer->Record.Price;
        ada.AddItem(itemId, 160);
        client->Send(CreateSellOfferMessage{.ItemId = itemId, .Amount = 160, .Price = price});
        const auto id = client->Await<SellOfferCreatedConfirmationMessage>().MarketOffer.Id;
        for (int seconds = 0; seconds < 180; ++seconds)
            Clock::Step(1);
        EXPECT_EQ(ada.Offers.Find(id)->Record.AmountLeft, 0) << ItemDatabase::GetItem(itemId).Name;
        client->Send(PlayerMarketCollectAllOffersMessage());
        client->Await<PlayerMarketCollectAllOffersMessage>();
    }
}
