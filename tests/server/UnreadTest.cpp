#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"
#include "messages/ChatMessages.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/MarketMessages.h"
#include "messages/RaidMessages.h"
#include "server/account/TimeAway.h"
#include "server/combat/Fights.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;
using namespace std::chrono_literals;

namespace
{
/// Ada's line is dead, and nobody has noticed yet. Bo is there.
class UnreadTest : public ServerTest
{
protected:
    UnreadTest()
    {
        for (auto *player : {&ada, &bo}) {
            player->GameMode = GameMode::Default;
            player->IsVerified = true;
        }
        other.emplace(port, server->Players.IssueTicket(bo), server->WebApi.ConfigVersion());
        SignIn();
        client->StopAnsweringProbes();
    }
    ~UnreadTest() override { other.reset(); }

    Player &bo = server->Players.Add("Bo");
    std::optional<BareClient> other;
};
} // namespace

TEST_F(UnreadTest, SalesAreInTheNextSnapshotsUntilOneIsRead)
{
    ada.Shop = {{Ore, 20, 10}};
    bo.Gold = 1000;
    for (const int amount : {5, 3}) {
        other->Send(PurchasePlayerShopItemMessage{
            .ShopOwnerName = "Ada", .ItemAmount = amount, .ItemId = Ore, .ItemPrice = 10});
        EXPECT_TRUE(other->Await<PurchasePlayerShopItemResponseMessage>().Success);
    }
    const auto sold = SignIn().ItemsSoldOffline;
    ASSERT_EQ(sold.size(), 2u);
    EXPECT_EQ(sold[0].Amount, 5);
    EXPECT_EQ(sold[1].Amount, 3);
    EXPECT_TRUE(StepUntil([&] { return ada.SoldWhileAway.empty(); }, 0.1));
    EXPECT_TRUE(SignIn().ItemsSoldOffline.empty());
}

TEST_F(UnreadTest, TheTimeAwayIsToldFromItsBeginningUntilThatIsRead)
{
    ada.TutorialStage = FTUEStage::Completed;
    ada.Task = PlayerTask{TaskType::Mining, 0};
    const auto signInAfter = [&](TimeSpan time, bool isRead) {
        client.reset();
        EXPECT_TRUE(StepUntil([&] { return !server->GameLink.Find(ada); }));
        GameTime::Set(ada.LastSeen + time);
        client.emplace(port);
        if (!isRead)
            client->StopAnsweringProbes();
        client->SignIn(server->Players.IssueTicket(ada), server->WebApi.ConfigVersion());
        return client->Receive<LoginDataMessage>();
    };
    for (const int hours : {1, 2, 3}) {
        const auto told = signInAfter(1h, hours == 3);
        EXPECT_EQ(told.OfflineHours, hours);
        EXPECT_EQ(told.SkillingOfflineProgress->ReceivedItemAmounts, std::vector{hours * 900});
        EXPECT_EQ(told.SkillingOfflineProgress->OfflineExperiences, std::vector{hours * 900 * 11.f});
        EXPECT_EQ(told.InventoryJson.find("900"), std::string::npos) << "it would be booked twice";
        EXPECT_EQ(ada.GetItemAmount(Ore), hours * 900);
    }
    ASSERT_TRUE(StepUntil([&] { return !server->TimeAway.FindLastKnown(ada); }, 0.1));
    EXPECT_EQ(signInAfter(4s, true).SkillingOfflineProgress->ReceivedItemAmounts, std::vector{1});
    GameTime::Reset();
}

TEST_F(UnreadTest, WhatAChestHeldIsToldAgainOnce)
{
    ada.AddItem(Chest, 1);
    client->Send(ActivateItemMessage{.ItemId = Chest, .Amount = 1});
    const auto told = client->Await<ReceiveChestLootMessage>();
    SignIn();
    EXPECT_EQ(client->Receive<ReceiveChestLootMessage>().ItemId, told.ItemId);
    EXPECT_EQ(ada.GetItemAmount(told.ItemId), told.ItemAmount);
}

TEST_F(UnreadTest, InvitationsAreToldAgain)
{
    other->Send(CreateRaidsLobbyMessage{.RaidType = RaidType::GuardiansOfTheCitadel});
    other->Await<CreateRaidsLobbyMessage>();
    other->Send(InvitePlayerToRaidsMessage{.Username = "Ada", .RequestResponse = true});
    other->Await<InvitePlayerToRaidsMessage>();
    SignIn();
    EXPECT_EQ(client->Receive<InvitePlayerToRaidsMessage>().Username, "Bo");

    client->StopAnsweringProbes();
    other->Send(LeaveRaidLobbyMessage());
    other->Send(CreateCombatTeamMessage{.TaskId = 0});
    other->Send(SendCombatTeamInvitationMessage{.ToUsername = "Ada"});
    EXPECT_EQ(other->Await<CombatGroupJoinResponseMessage>().Response, GroupInvitationResponse::success);
    SignIn();
    EXPECT_EQ(client->Receive<ReceiveCombatTeamInvitationMessage>().FromUsername, "Bo");

    client->StopAnsweringProbes();
    other->Send(SendCombatTeamInvitationMessage{.ToUsername = "Ada"});
    other->Await<CombatGroupJoinResponseMessage>();
    server->Fights.Begin({&bo}, TaskDatabase::GetTask(TaskType::Combat, 0));
    SignIn();
    client->Settle();
    EXPECT_FALSE(client->Take<ReceiveCombatTeamInvitationMessage>()) << "it has begun without her";
}
