#include "data/inventory/InventoryLimits.h"
#include "engine/GameTime.h"
#include "messages/MarketMessages.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;
using enum ErrorType;

namespace
{
constexpr int PatronSeal = 337;

class SendingTest : public ServerTest
{
protected:
    SendingTest()
    {
        ada.GameMode = GameMode::Default;
        ada.IsVerified = true;
        runa.AddItem(Ore, 100);
    }

    std::optional<ErrorType> Send(int itemId, int amount, const std::string &receiver = "ADA")
    {
        return server->Bots[BotName::Runa].Send(
            SendItemToPlayerMessage{.ItemId = itemId, .ItemAmount = amount, .UserReceivingItem = receiver});
    }

    Player &runa = server->Bots[BotName::Runa].Player;
};
} // namespace

TEST_F(SendingTest, RejectsForbiddenItemsAndReceivers)
{
    EXPECT_EQ(Send(Ore, 0), GenericFailure);
    EXPECT_EQ(Send(Ore, int(runa.GetItemAmount(Ore)) + 1), GenericFailure);
    EXPECT_EQ(Send(99'999, 1), GenericFailure);
    EXPECT_EQ(Send(Ore, 1, "runa"), GenericFailure);
    EXPECT_EQ(Send(Ore, 1, "Nobody"), PlayerNotFound);
    runa.AddItem(551, 1);
    EXPECT_EQ(Send(551, 1), GenericFailure) << "it cannot be traded";
    runa.AddItem(PatronSeal, 1);
    runa.Created = GameTime::Now();
    EXPECT_EQ(Send(PatronSeal, 1), GenericFailure) << "her account is too young";

    ada.Chat.Blocked = {"Runa"};
    EXPECT_EQ(Send(Ore, 1), OtherPlayerHasBlockedYou);
    ada.Chat.Blocked.clear();
    ada.GameMode = {};
    ada.TutorialStage = {};
    EXPECT_EQ(Send(Ore, 1), PlayerCantReceiveItemsRightNow) << "she may become an ironman yet";
    ada.IsVerified = false;
    EXPECT_EQ(Send(Ore, 1), OtherPlayerNeedsToBeRegistered);
    ada.GameMode = GameMode::Ironman;
    EXPECT_EQ(Send(Ore, 1), CantSendItemToIronman);
    runa.GameMode = GameMode::Ironman;
    EXPECT_EQ(Send(Ore, 1), IronmenCantDoThis);
    EXPECT_TRUE(ada.ReceivedItems.BySender.IsEmpty());
}

TEST_F(SendingTest, LimitsTheNumberOfEntries)
{
    runa.Inventory = {};
    std::vector<int> kinds;
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (!item->CanNotBeTraded && kinds.size() < 11 && runa.AddItem(itemId, 3))
            kinds.push_back(itemId);
    for (size_t kind = 0; kind < 10; ++kind)
        EXPECT_EQ(Send(kinds[kind], 1), std::nullopt);
    EXPECT_EQ(Send(kinds[0], 1), std::nullopt) << "its line grows";
    EXPECT_EQ(Send(kinds[10], 1), TooManyItemsSentToPlayer);

    for (int sender = 0; sender < 30; ++sender)
        ada.ReceivedItems.Add(Ore, 1, "P" + std::to_string(sender));
    ada.ReceivedItems.Take({.Sender = "Runa"});
    for (int sender = 0; sender < 10; ++sender)
        ada.ReceivedItems.Add(Ore, 1, "Q" + std::to_string(sender));
    EXPECT_EQ(Send(kinds[1], 1), PlayerHasTooManyItemsInRetrievalService);
    ada.ReceivedItems = {};
    ada.ReceivedItems.Add(kinds[1], InventoryLimits::MaxStack(), "Runa");
    EXPECT_EQ(Send(kinds[1], 1), ActionWouldPutPlayerAboveItemLimit);
}

TEST_F(SendingTest, ClaimsNothingUnlessEverythingFits)
{
    const int most = InventoryLimits::MaxStack();
    ada.ReceivedItems.Add(Plank, 5, "Bo");
    ada.ReceivedItems.Add(Ore, most, "Bo");
    ada.ReceivedItems.Add(Ore, 1, "Cara");
    SignIn();
    client->Send(ClaimAllItemsFromWithdrawalBoxMessage());
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, InventoryTooFull);
    client->Send(ClaimItemFromWithdrawalBoxMessage{.ItemId = Loaf, .Sender = "Bo"});
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, GenericFailure);
    EXPECT_EQ(ada.Inventory.OccupiedSlotCount(), 0);
    client->Send(ClaimAllItemsByPlayerFromWithdrawalBoxMessage{.Sender = "Bo"});
    client->Receive<ClaimedAllItemsByPlayerFromWithdrawalBoxMessage>();
    EXPECT_EQ(ada.GetItemAmount(Ore), most);
    EXPECT_EQ(ada.ReceivedItems.Find().size(), 1u);
}

TEST_F(SendingTest, BotsClaimReceivedItems)
{
    auto &eskil = server->Bots[BotName::Eskil].Player;
    const auto held = eskil.GetItemAmount(Ore);
    EXPECT_EQ(Send(Ore, 4, "Eskil"), std::nullopt);
    EXPECT_EQ(eskil.ReceivedItems.Find().size(), 1u);
    ASSERT_TRUE(StepUntil([&] { return eskil.ReceivedItems.BySender.IsEmpty(); }));
    EXPECT_EQ(eskil.GetItemAmount(Ore), held + 4);
}
