#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "server/combat/Fights.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

namespace
{
class TutorialTest : public ServerTest
{
protected:
    enum { Bow = 168, Arrow = 260, BowListing = 0 };

    TutorialTest() { ada.TutorialStage = {}; }

    void SignInAt(int stage)
    {
        ada.TutorialStage = FTUEStage(stage);
        SignIn();
    }
    /// Waits until the server has handled all requests.
    void Synchronize()
    {
        client->Send(RequestPvmStatsMessage());
        client->Await<PvmStatsMessage>();
    }
};
} // namespace

TEST_F(TutorialTest, KeepsTheStageWhileTheGameModeIsChosen)
{
    SignIn();
    ada.GameMode = {};
    client->Send(SelectGameModeMessage{.GameMode = GameMode::Ironman});
    client->Receive<SelectGameModeMessage>();
    EXPECT_EQ(ada.TutorialStage, FTUEStage::BeginTutorialStage);
    for (int news = 0; news < 10; ++news)
        client->Send(ProgressTutorialMessage());
    Synchronize();
    EXPECT_EQ(ada.TutorialStage, FTUEStage::Completed);
}

TEST_F(TutorialTest, SkippingEndsTheTask)
{
    SignInAt(1);
    client->Send(StartTaskMessage{.TaskType = int(TaskType::Mining)});
    client->Receive<TaskStartedMessage>();
    client->Send(QuitTutorialMessage());
    client->Receive<ActiveTaskCancelledMessage>();
    EXPECT_EQ(ada.TutorialStage, FTUEStage::Completed);
    EXPECT_FALSE(ada.Task);
}

TEST_F(TutorialTest, SellsOnlyOneFreeBow)
{
    SignInAt(5);
    const auto gold = ada.Gold;
    client->Send(PurchaseShopItemMessage{.ItemShopId = BowListing, .Amount = 1});
    client->Receive<PurchaseShopItemMessage>();
    EXPECT_EQ(ada.GetItemAmount(Bow), 1);
    EXPECT_EQ(ada.Gold, gold);
    ada.Gold = 1'000'000;
    client->Send(PurchaseShopItemMessage{.ItemShopId = BowListing, .Amount = 2});
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, ErrorType::ShopPurchaseFailed);
    EXPECT_EQ(ada.GetItemAmount(Bow), 1);
}

TEST_F(TutorialTest, TheThirdShotKillsTheTurkeyForGood)
{
    server->Fights.Speed = 100;
    ada.Health = 1;
    SignInAt(7);
    EXPECT_TRUE(ada.Equipment.Contains(Bow) && ada.Equipment.Contains(Arrow));
    client->Send(StartCombatMessage{});
    client->Receive<StartCombatMessage>();
    const int arrows = ada.Equipment.AmmunitionAmount;
    for (const int health : {6, 2, 0})
        EXPECT_EQ(client->Await<PlayerHitsEnemyMessage>(0.005).Health, health);
    EXPECT_EQ(ada.Equipment.AmmunitionAmount, arrows - 3);
    EXPECT_EQ(ada.CurrentHealth(), 1);
    EXPECT_EQ(ada.Loot.Stacks().size(), 2);
    while (client->Take<EnemyHitsPlayerMessage>()) {
    }
    Clock::Step(60);
    client->Send(CollectAllLootMessage());
    client->Send(ProgressTutorialMessage());
    client->Send(RequestPvmStatsMessage());
    client->Receive<PvmStatsMessage>(); // no other message comes first: no hit, and no end of the fight
    EXPECT_EQ(ada.GetItemAmount(113), 1);
    EXPECT_FALSE(ada.Fight);
}

TEST_F(TutorialTest, ReplacesMissingItemsAfterADisconnect)
{
    const struct {
        int stage;
        std::vector<int> needs;
    } stages[]{{2, {1, 2}}, {4, {3, 4}}, {6, {Bow, Arrow}}};
    for (const auto &[stage, needs] : stages) {
        ada.Inventory = {};
        SignInAt(stage);
        for (const int item : needs)
            EXPECT_GT(ada.GetItemAmount(item), 0) << "item " << item << " at stage " << stage;
    }
    // The client unequips everything at this stage, and so does the server.
    ada.Equipment.PutOn(ItemDatabase::GetItem(Bow));
    ada.Inventory = {};
    SignInAt(6);
    EXPECT_TRUE(ada.Equipment.ItemIds.empty());
    EXPECT_EQ(ada.GetItemAmount(Bow), 1);
}

TEST_F(TutorialTest, TheConsoleSetsTheStage)
{
    SignInAt(8);
    EXPECT_NE(server->Console.Run("tutorial Ada 7").find("stage 7"), std::string::npos);
    SignIn();
    EXPECT_TRUE(ada.Equipment.Contains(Bow));
    EXPECT_EQ(server->Console.Run("tutorial Ada 9").find("stage 9"), std::string::npos);
}
