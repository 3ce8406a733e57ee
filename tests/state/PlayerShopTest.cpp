/*
 * Checks shop sales, purchases and the trading history that is saved with them. Server messages go
 * through `SignedInPlayer`, and the tests then compare gold, items, toasts and the number of
 * recorded trades. The history exists both in memory and as a saved JSON text, so some tests read
 * the text through `File` or load it again.
 */
#include <gtest/gtest.h>

#include "engine/PersistentData.h"
#include "messages/MarketMessages.h"
#include "state/market/PlayerShopManager.h"
#include "tests/SampleItems.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/popups/SoftPopupManager.h"

using namespace SampleItems;

namespace
{
/// Deletes the trading history before and after each test, because other tests save trades too.
struct WithoutHistory {
    // Base classes are constructed before members and destroyed after them. The history is
    // therefore gone before `game` exists and is deleted again after `game` has been destroyed.
    WithoutHistory() { PersistentData::Delete("TradingHistory"); }
    ~WithoutHistory() { PersistentData::Delete("TradingHistory"); }
};

/// The local player is Ann. Her shop is not loaded yet.
class PlayerShopTest : public testing::Test, WithoutHistory
{
protected:
    PlayerShopTest() { toasts.SetActive(true); }

    // The text `none` tells a missing history from a saved but empty one.
    static std::string File() { return PersistentData::Read(TradingHistory::GetFilePath()).value_or("none"); }
    size_t Trades() const { return game.shops.History.SessionTradingHistoryItems().size(); }

    SignedInPlayer game;
    SoftPopupManager toasts;
};
} // namespace

TEST_F(PlayerShopTest, TaxesEverySaleAndReportsLargeOnes)
{
    // The tax is 2.5 percent. For 3 * 1000 it is 75, which leaves 2925. For 2563 it is 64.075 and
    // for 2564 it is 64.1, and both count as 64, which leaves 2499 and 2500. A toast appears at
    // 2500 but not at 2499.
    const struct {
        int amount, price;
        std::int64_t gold;
        size_t toasts;
    } cases[] = {{3, 1000, 2925, 1}, {1, 2563, 2499, 0}, {1, 2564, 2500, 1}, {1, 1, 1, 0}};
    for (const auto &[amount, price, gold, told] : cases) {
        // The same player makes all the sales, so the gold from earlier cases has to be
        // subtracted.
        const auto before = game.player.Inventory.Gold();
        toasts.activeMessages.Clear();
        game.Receive(PlayerShopItemGotPurchasedMessage{
            .ItemId = Ore, .ItemAmount = amount, .Price = price, .PurchasingPlayerName = "Bo"});
        Clock::Step(0.5);
        EXPECT_EQ(game.player.Inventory.Gold() - before, gold);
        EXPECT_EQ(toasts.activeMessages.Size(), told) << price;
    }
    // Small sales without a toast are recorded too.
    EXPECT_EQ(Trades(), 4u);
}

TEST_F(PlayerShopTest, FailedPurchaseChangesNothing)
{
    // This is exactly the price of the purchase, 3 * 1000, so a successful answer must leave no
    // gold.
    game.player.Inventory.AddGold(3000, false);
    PurchasePlayerShopItemResponseMessage answer{
        .ItemId = Ore, .ItemAmount = 3, .Price = 1000, .ShopOwnerName = "Bo"};
    // `Success` is not set yet, so this answer reports a failure.
    game.Receive(answer);
    EXPECT_EQ(game.player.Inventory.Gold(), 3000);
    EXPECT_EQ(Trades(), 0u);
    answer.Success = true;
    game.Receive(answer);
    EXPECT_EQ(game.player.Inventory.Gold(), 0);
    EXPECT_EQ(game.player.GetItemAmount(Ore), 3);
    ASSERT_EQ(Trades(), 1u);
    // The buyer's trade is recorded with the full price, without the tax that a seller pays.
    EXPECT_EQ(game.shops.History.SessionTradingHistoryItems()[0].Gold, 3000);
}

TEST_F(PlayerShopTest, HistoryKeepsTheLastThousandTrades)
{
    std::vector<TradedItemObject> trades(1000);
    // The second trade is marked. When trade 1001 pushes out the first one, the marked trade moves
    // to index 0.
    trades[1].ItemId = Plank;
    game.shops.History.SetTradingHistory(trades);
    game.shops.History.AddItemToTradingHistory({.ItemId = Ore, .Timestamp = DateTime(2024, 5, 1)});
    EXPECT_EQ(Trades(), 1000u);
    EXPECT_EQ(game.shops.History.SessionTradingHistoryItems()[0].ItemId, Plank)
        << "the oldest trade was removed";
    EXPECT_TRUE(
        File().ends_with(R"({"UniqueId":"00000000-0000-0000-0000-000000000000","ItemId":1,"Amount":0,)"
                         R"("Price":0,"Gold":0,"IsSold":false,"Timestamp":"2024-05-01T00:00:00Z"}])"))
        << File().substr(File().size() - 200);
    // Loading again shows that the saved history is limited to 1000 trades as well.
    game.shops.History.LoadTradingHistoryItems();
    EXPECT_EQ(Trades(), 1000u);
}

TEST_F(PlayerShopTest, ReplacesAnInvalidHistoryButNotAnEmptyOne)
{
    // Both broken JSON and valid JSON that is not a list are replaced by `[]`. Empty text and
    // `null` count as no trades and stay as they are.
    for (const auto &[text, kept] : {std::pair("", ""), {"null", "null"}, {"[{", "[]"}, {"7", "[]"}}) {
        PersistentData::Write(TradingHistory::GetFilePath(), text);
        game.shops.History.LoadTradingHistoryItems();
        EXPECT_EQ(Trades(), 0u);
        EXPECT_EQ(File(), kept) << text;
    }
}

TEST_F(PlayerShopTest, UnknownItemSoldOfflineSkipsOnlyItsOwnToast)
{
    auto snapshot = Snapshot(SamplePlayer());
    snapshot.ItemsSoldOffline = {{99'999, 1, 10}, {Ore, 2, 10}};
    NetworkClient::SessionLoginData = snapshot;
    ASSERT_TRUE(game.player.SetupGameData());
    // Two seconds pass in small steps, so a second toast would have time to appear if the unknown
    // item had one.
    for (int step = 0; step < 20; ++step)
        Clock::Step(0.1);
    EXPECT_EQ(toasts.activeMessages.Size(), 1u);
    // The unknown item has no toast, but its trade is still recorded.
    EXPECT_EQ(Trades(), 2u);
}
