/*
 * Tests how the player's market offers react to server messages, and what this does to items, gold
 * and toasts. The fixture signs in with 100 ore and 1000 gold and then receives a sell offer "s"
 * and a buy offer "b", the starting point of every test. Messages change the records in
 * `PlayerMarket`, and items or gold move when an offer is confirmed or its proceeds are claimed.
 */
#include "state/market/PlayerMarket.h"

#include "messages/MarketMessages.h"
#include "tests/state/PlayerTest.h"

namespace
{
constexpr int PatronSeal = 337, BoundPatronSeal = 551, UnknownItem = 99'999;

class PlayerMarketTest : public PlayerTest
{
protected:
    PlayerMarketTest()
    {
        // The sample has to be filled before `SignIn`, which loads it. Receiving the list of
        // orders takes nothing from the inventory, so all 100 ore are still there beside the offer
        // of 100.
        sample.AddItem(Ore, 100);
        sample.Gold = 1000;
        SignIn();
        game->Receive(PlayerMarketOrdersMessage{
            .SellOffers =
                {{.Id = "s", .ItemId = Ore, .Price = 20, .OriginalFullAmount = 100, .AmountLeft = 100}},
            .BuyOffers = {
                {.Id = "b", .ItemId = Ore, .Price = 20, .OriginalFullAmount = 10, .AmountLeft = 7}}});
    }

    // Tests look the offer up again for each check and do not keep the pointer across messages,
    // which may change the offers.
    static const PlayerOffer *Find(const char *id) { return PlayerMarket::Instance().Offers().Find(id); }
    std::int64_t AmountOf(int itemId) const { return game->player.GetItemAmount(itemId); }
    // Returns how many toasts one update adds. The pause runs first, by default long enough for an
    // earlier toast to disappear.
    size_t ToastsAfter(const MarketOfferNetwork &update, double pause = 20)
    {
        Clock::Step(pause);
        const auto before = Toasts().size();
        game->Receive(UpdatePlayerMarketOfferMessage{.Offer = update});
        Clock::Step(1); // Toasts appear one after another.
        return Toasts().size() - before;
    }
};
} // namespace

TEST_F(PlayerMarketTest, ReportsLargeTradesAndTheEnd)
{
    // 4 of 100 traded is too little for a toast. The next update counts from here: 96 - 91 = 5 is
    // enough.
    EXPECT_EQ(ToastsAfter({.Id = "s", .ItemId = Ore, .OriginalFullAmount = 100, .AmountLeft = 96}), 0u);
    EXPECT_EQ(ToastsAfter({.Id = "s", .ItemId = Ore, .AmountLeft = 91}), 1u)
        << "5 of 100, the original amount";
    // The last update left the original amount at 0, which must not overwrite the stored 100.
    EXPECT_EQ(Find("s")->Record.OriginalFullAmount, 100);
    EXPECT_EQ(ToastsAfter({.Id = "s", .ItemId = Ore, .AmountLeft = 40}, 5), 0u)
        << "the previous toast is still visible";
    EXPECT_EQ(ToastsAfter({.Id = "s", .ItemId = Ore, .AmountLeft = 1}), 1u);
    // The last single item is far below the share needed above, but the end of an offer is
    // reported regardless of size.
    EXPECT_EQ(ToastsAfter({.Id = "s", .ItemId = Ore}), 1u);
    EXPECT_EQ(ToastsAfter({.Id = "somebody else's", .ItemId = Ore}), 0u);
}

TEST_F(PlayerMarketTest, AddsClaimedItemsOfAnUnknownOffer)
{
    game->Receive(PlayerMarketOfferItemsClaimedMessage{
        .MarketOffer = {.Id = "?", .ItemId = PatronSeal, .ClaimableItems = 2, .ReimbursedGold = 5},
        .IsBuyOffer = true});
    // Seals claimed from a buy offer arrive as the bound item. The claim is credited even though
    // no offer "?" is stored.
    EXPECT_EQ(AmountOf(BoundPatronSeal), 2);
    EXPECT_EQ(AmountOf(Gold), 1005);
    game->Receive(PlayerMarketOfferItemsClaimedMessage{.MarketOffer = {.Id = "s",
                                                                       .ItemId = Ore,
                                                                       .Price = 20,
                                                                       .OriginalFullAmount = 100,
                                                                       .AmountLeft = 60,
                                                                       .ReimbursedGold = 780}});
    // 1005 + 780 = 1785. The claimed gold must not also remain in the record, or it could be
    // collected twice.
    EXPECT_EQ(AmountOf(Gold), 1785);
    EXPECT_EQ(Find("s")->Record.AmountLeft, 60);
    EXPECT_TRUE(Find("s")->GetUncollectedItems().empty());
}

TEST_F(PlayerMarketTest, RefundsACancelledOffer)
{
    game->Receive(CancelBuyOfferMessage{.DocumentId = "b"});
    game->Receive(CancelSellOfferMessage{.DocumentId = "s"});
    game->Receive(CancelSellOfferMessage{.DocumentId = "?"});
    // A buy offer returns the gold for what was not bought, 7 * 20 = 140, and a sell offer its 100
    // unsold items. Both wait in the record until they are claimed, and the unknown id is ignored.
    EXPECT_EQ(Find("b")->Record.ReimbursedGold, 140);
    EXPECT_EQ(Find("s")->Record.ClaimableItems, 100);
    EXPECT_EQ(AmountOf(Gold), 1000) << "nothing is collected yet";
}

TEST_F(PlayerMarketTest, TakesItemsAndGoldWhenTheOfferIsConfirmed)
{
    game->Receive(BuyOfferCreatedConfirmationMessage{
        .MarketOffer = {.Id = "n", .ItemId = Plank, .Price = 100, .OriginalFullAmount = 3, .AmountLeft = 3}});
    // A buy offer takes its full price at once, 3 * 100 = 300. The sell offer below takes the 40
    // items instead.
    EXPECT_EQ(AmountOf(Gold), 700);
    game->Receive(SellOfferCreatedConfirmationMessage{
        .MarketOffer = {.Id = "m", .ItemId = Ore, .Price = 1, .OriginalFullAmount = 40, .AmountLeft = 40}});
    EXPECT_EQ(AmountOf(Ore), 60);
    EXPECT_EQ(PlayerMarket::Instance().Offers().Count(), 4);
}

TEST_F(PlayerMarketTest, AcceptsOffersOfUnknownItems)
{
    game->Receive(PlayerMarketOrdersMessage{
        .SellOffers = {{.Id = "x", .ItemId = UnknownItem, .OriginalFullAmount = 5, .AmountLeft = 5}}});
    game->Receive(CancelSellOfferMessage{.DocumentId = "x"});
    // An item without data never counts as fitting, so collecting everything has to leave the
    // offer in place instead of losing its items.
    EXPECT_FALSE(PlayerMarket::HasSpaceFor(*Find("x")));
    game->Receive(PlayerMarketCollectAllOffersMessage());
    EXPECT_TRUE(Find("x"));
}
