#include "state/market/WithdrawalBox.h"

#include <gtest/gtest.h>

#include "data/inventory/InventoryLimits.h"
#include "engine/Preferences.h"
#include "messages/MarketMessages.h"
#include "tests/LogLines.h"
#include "tests/SampleItems.h"
#include "tests/state/SignedInPlayer.h"

using namespace SampleItems;

namespace
{
class WithdrawalBoxTest : public testing::Test
{
protected:
    WithdrawalBoxTest() { Fill({{"Bo", {{Ore, 20}, {Plank, 4}}}, {"Cara", {{Ore, 5}}}}); }
    ~WithdrawalBoxTest() override { Preferences::DeleteAll(); }

    void Fill(const decltype(ReceivedItems::BySender) &items)
    {
        game.Receive(ReceiveWithdrawableItemsFromPlayersMessage{.Items = items});
    }
    std::int64_t AmountOf(int itemId) const { return game.player.GetItemAmount(itemId); }

    SignedInPlayer game;
    WithdrawalBox &box = game.withdrawalBox;
};
} // namespace

TEST_F(WithdrawalBoxTest, EachResponseAppliesItsRequest)
{
    box.Claim({.Sender = "Bo", .ItemId = Plank});
    box.Claim({.Sender = "Bo", .ItemId = Ore});
    box.Claim({.Sender = "Bo", .ItemId = Ore}); // Not sent, because the same request is already in flight.
    game.sent.Take<ClaimItemFromWithdrawalBoxMessage>();
    game.sent.Take<ClaimItemFromWithdrawalBoxMessage>();
    EXPECT_TRUE(game.sent.IsEmpty());
    game.Receive(ErrorMessage{.Error = ErrorType::InventoryTooFull});
    game.Receive(ReceivePetsInfoMessage()); // Response to the sync request between the two claims.
    game.Receive(ClaimedItemFromWithdrawalBoxMessage());
    EXPECT_EQ(AmountOf(Ore), 20);
    EXPECT_EQ(AmountOf(Plank), 0);

    box.Claim({.Sender = "Bo"});
    game.sent.Take<ClaimAllItemsByPlayerFromWithdrawalBoxMessage>();
    game.Receive(ErrorMessage{.Error = ErrorType::InventoryTooFull});
    EXPECT_EQ(AmountOf(Plank), 0);
    box.Discard(Plank, "Bo");
    game.sent.Take<DiscardItemFromWithdrawalBoxMessage>();
    game.Receive(DiscardedItemFromWithdrawalBoxMessage{.ItemId = Plank, .Sender = "Bo"});
    EXPECT_EQ(AmountOf(Plank), 0);
    EXPECT_EQ(box.Items().Find().size(), 1u);
}

TEST_F(WithdrawalBoxTest, AddsWhatTheBoxContainsWhenTheServerResponds)
{
    box.Claim({});
    game.sent.Take<ClaimAllItemsFromWithdrawalBoxMessage>();
    game.Receive(SendItemToPlayerMessage{
        .ItemId = Ore, .ItemAmount = 7, .UserSendingItem = "Bo", .UserReceivingItem = "Ann"});
    game.Receive(ClaimedAllItemsFromWithdrawalBoxMessage());
    EXPECT_EQ(AmountOf(Ore), 32);
    EXPECT_FALSE(box.HasClaimableItems());

    const LogLines log;
    game.Receive(ClaimedAllItemsFromWithdrawalBoxMessage());
    EXPECT_EQ(log.Count("has responded without a request"), 1);
    EXPECT_EQ(AmountOf(Ore), 32);
}

TEST_F(WithdrawalBoxTest, NewItemsAreMarkedUntilTheBoxIsOpened)
{
    const SendItemToPlayerMessage gift{
        .ItemId = Ore, .ItemAmount = 7, .UserSendingItem = "Dag", .UserReceivingItem = "Ann"};
    game.Receive(gift);
    EXPECT_TRUE(game.player.HasUnviewedReceivedItemsFromAnotherPlayer);
    EXPECT_EQ(game.sendSuggestions.GetPlayerSuggestionsBasedOnActivity().front(), "Dag");
    Fill({});
    EXPECT_FALSE(game.player.HasUnviewedReceivedItemsFromAnotherPlayer);
    EXPECT_EQ(AmountOf(Ore), 0);
}

TEST_F(WithdrawalBoxTest, RequiresSpaceForAllItemsTogether)
{
    const auto fits = [&](const std::vector<ItemStack> &stacks) {
        return game.player.Inventory.Prediction.Current().CanAddItems(stacks, game.player);
    };
    const int maxStack = InventoryLimits::MaxStack();
    EXPECT_TRUE(fits({{Ore, maxStack}, {Gold, maxStack}}));
    EXPECT_FALSE(fits({{Ore, maxStack}, {Plank, 1}, {Ore, 1}}));
    EXPECT_FALSE(fits({{Gold, maxStack}, {Gold, 1}}));
    std::vector<ItemStack> kinds;
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (int(kinds.size()) < PlayerInventory::GetUnlockedInventorySpace() && itemId != Gold)
            kinds.push_back({itemId, 1});
    kinds.push_back(kinds.front());
    kinds.push_back({Gold, 1});
    EXPECT_TRUE(fits(kinds));
    kinds.push_back({551, 1});
    EXPECT_FALSE(fits(kinds));
}

TEST(PlayerItemSendSuggestions, KeepTheTwentyNewestNames)
{
    {
        SignedInPlayer game;
        auto &names = game.sendSuggestions;
        for (int player = 1; player <= 21; ++player)
            names.OnSentItemToPlayer("P" + std::to_string(player));
        names.OnSentItemToPlayer("P2");
        names.OnSentItemToPlayer("Ann"); // Sent by another account on this device.
    }
    SignedInPlayer game;
    const auto names = game.sendSuggestions.GetPlayersPreviouslySentItemsTo();
    ASSERT_EQ(names.size(), 19u);
    EXPECT_EQ(names.front(), "P21");
    EXPECT_EQ(names.back(), "P3");
    EXPECT_TRUE(game.sendSuggestions.PlayerIsSaved("Ann"));
    Preferences::DeleteAll();
}

TEST(PlayerItemSendSuggestions, IncludeClanMembersOnlyWhileThereIsSpace)
{
    auto snapshot = Snapshot(SamplePlayer());
    snapshot.GuildName = "Gulls";
    snapshot.Members = {{"Ann", {}}, {"Bo", {}}, {"Cara", {}}};
    SignedInPlayer game(snapshot);
    auto &names = game.sendSuggestions;
    names.AddPlayerSuggestion("Dag");
    EXPECT_EQ(names.GetPlayerSuggestionsBasedOnActivity(),
              (PlayerItemSendSuggestions::Names{"Cara", "Bo", "Dag"}));
    for (int player = 0; player < 20; ++player)
        names.AddPlayerSuggestion("P" + std::to_string(player));
    EXPECT_EQ(names.GetPlayerSuggestionsBasedOnActivity().size(), 20u);
    EXPECT_EQ(names.GetPlayerSuggestionsBasedOnActivity().front(), "P19");
}

TEST(PlayerItemSendSuggestions, AreEmptyIfTheSavedListIsInvalid)
{
    for (const auto &[saved, lines] : {std::pair("", 0), {"null", 0}, {"[\"Bo\"", 1}, {"{}", 1}}) {
        Preferences::SetString("PlayersPreviouslySentItemsTo", saved);
        const LogLines log;
        SignedInPlayer game;
        EXPECT_TRUE(game.sendSuggestions.GetPlayersPreviouslySentItemsTo().empty()) << saved;
        EXPECT_EQ(log.Count("are unreadable"), lines) << saved;
    }
    Preferences::DeleteAll();
}
