#include "messages/ChatMessages.h"
#include "messages/MarketMessages.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;

namespace
{
/// Ada's connection is lost, but the server has not noticed yet. Bo is connected.
class UnreadMessagesTest : public ServerTest
{
protected:
    UnreadMessagesTest()
    {
        for (auto *player : {&ada, &bo}) {
            player->GameMode = GameMode::Default;
            player->IsVerified = true;
        }
        other.emplace(port, server->Players.IssueTicket(bo), server->WebApi.ConfigVersion());
        SignIn();
        client->FailSyncRequests();
    }
    ~UnreadMessagesTest() override { other.reset(); }

    Player &bo = server->Players.Add("Bo");
    std::optional<BareClient> other;
};
} // namespace

TEST_F(UnreadMessagesTest, RepeatsSalesInSnapshotsUntilOneIsRead)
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
