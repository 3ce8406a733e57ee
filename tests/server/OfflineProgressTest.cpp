#include "server/skilling/OfflineProgress.h"

#include "engine/FrameDriver.h"
#include "engine/GameTime.h"
#include "engine/MainThreadDispatcher.h"
#include "messages/TaskMessages.h"
#include "server/account/OfflineCatchUp.h"
#include "server/clan/Clans.h"
#include "server/clanevents/ClanCups.h"
#include "server/skilling/Tasks.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;

using namespace std::chrono_literals;

class OfflineProgressTest : public ServerTest
{
protected:
    OfflineProgressTest() { GameTime::Set(DateTime(2026, 7, 1)); }
    ~OfflineProgressTest() override { GameTime::Reset(); }

    const SkillingOfflineProgressNetwork &ComeBack(PlayerTask task, TimeSpan away)
    {
        player.TutorialStage = FTUEStage::Completed;
        player.Task = task;
        player.LastSeen = GameTime::Now() - away;
        snapshot = Snapshot(player);
        server->OfflineCatchUp.CatchUp(player, snapshot);
        EXPECT_EQ(player.LastSeen, GameTime::Now()) << "or it would be made up for twice";
        return snapshot.SkillingOfflineProgress.value();
    }

    Player &player = ada;
    LoginDataMessage snapshot;
};

TEST_F(OfflineProgressTest, CountsWholeCyclesUpToTheLimit)
{
    const std::tuple<TimeSpan, int, int> cases[] = {
        {-1h, 0, 0}, {3s, 0, 0}, {59min + 3s, 0, 885}, {30h, 30, 7200}, {9999h, 255, 7200}};
    for (const auto &[away, hours, ore] : cases) {
        player = NewPlayer("Ann");
        ComeBack({TaskType::Mining, 0}, away);
        EXPECT_EQ(snapshot.OfflineHours, hours);
        EXPECT_EQ(player.GetItemAmount(Ore), ore);
        EXPECT_EQ(player.Experiences.At(Skill::Mining), ore * 11);
    }
}

TEST_F(OfflineProgressTest, IgnoresManualChangesOfTheClock)
{
    player.TutorialStage = FTUEStage::Completed;
    SignIn();
    client->Send(StartTaskMessage{.TaskType = int(TaskType::Mining)});
    client->Await<TaskStartedMessage>();
    GameTime::Set(GameTime::Now() + 8h);
    SignIn();
    EXPECT_EQ(player.GetItemAmount(Ore), 0);
    GameTime::Set(GameTime::Now() + 8h);
    Clock::Advance(3600);
    FrameDriver::OnResumedFromSleep(3600);
    SignIn();
    EXPECT_EQ(player.GetItemAmount(Ore), 900) << "for the hour that the computer has slept";
}

TEST_F(OfflineProgressTest, CatchesUpAfterASleepBeforeHandlingRequests)
{
    player.TutorialStage = FTUEStage::Completed;
    SignIn();
    client->Send(StartTaskMessage{.TaskType = int(TaskType::Mining)});
    client->Await<TaskStartedMessage>();
    Clock::Advance(120);
    int oreThen = -1; // set by work that may have woken the server
    MainThreadDispatcher::Enqueue([&] { oreThen = player.GetItemAmount(Ore); });
    FrameDriver::OnResumedFromSleep(120);
    Clock::Step(0);
    EXPECT_NEAR(oreThen, 30, 1);
}

TEST_F(OfflineProgressTest, CountsNoCycleTwiceAfterACrash)
{
    SignIn();
    client->Send(StartTaskMessage{.TaskType = int(TaskType::Mining)});
    client->Await<TaskStartedMessage>();
    Clock::Step(4.1);
    client->Await<CompleteTaskMessage>();
    auto saved = player; // as it would be in the file if the server was killed now
    server->OfflineCatchUp.CatchUp(saved, snapshot);
    EXPECT_EQ(saved.GetItemAmount(Ore), 1);
}

TEST_F(OfflineProgressTest, CountsForTheClanCupOfThatTime)
{
    auto &cups = server->ClanCups;
    const auto &clan = server->Clans.Add("Owls", player).Guild;
    const int firstPrize = ClanCup::GetCreditsForRank(1, ClanCup::GetCreditRewards(GameMode::Default));
    const auto mined = [](const CupWeek &week) {
        const auto *results = week.ByClan.Find("Owls");
        return results ? results->At("Mining").Amount : 0;
    };
    for (const bool isPaid : {false, true}) { // whether another player has already ended the cup
        GameTime::Set(cups.Running().End + 1h);
        const int before = mined(cups.Running()), credits = clan.ClanCredits;
        if (isPaid)
            cups.End();
        ComeBack({TaskType::Mining, 0}, 7h);
        EXPECT_EQ(mined(cups.Previous()) - before, 5399);
        EXPECT_EQ(mined(cups.Running()), 901);
        EXPECT_EQ(clan.ClanCredits - credits, firstPrize);
    }
}

TEST_F(OfflineProgressTest, WorksFasterWhileAPotionLasts)
{
    player.Equipment.PutOn(ItemDatabase::GetItem(EnchantedRing));
    player.Enchantments.AddEnchantment(EnchantedRing, Skill::Mining);
    std::vector<std::int64_t> ore;
    for (const auto lasts : {0min, 30min, 60min}) {
        player.RemoveItem(Ore, player.GetItemAmount(Ore));
        player.PotionEnds.Set(PotionType::AncientKnowledge, GameTime::Now() - 60min + lasts);
        ComeBack({TaskType::Mining, 0}, 60min);
        ore.push_back(player.GetItemAmount(Ore));
    }
    EXPECT_LT(ore[0], ore[1]);
    EXPECT_LT(ore[1], ore[2]);
}

TEST_F(OfflineProgressTest, UsesTheBetterConsumableFirst)
{
    player.AddItem(Loaf, 20);
    player.AddItem(Feast, 10);
    const auto &report = ComeBack({TaskType::Woodcutting, 0, true}, 400s);
    EXPECT_EQ(report.ItemsLost, (std::vector<int>{Loaf, Feast}));
    EXPECT_EQ(report.ItemsLostAmounts, (std::vector{20, 10}));
    EXPECT_EQ(report.ReceivedItemAmounts, std::vector{100});
    EXPECT_FLOAT_EQ(report.OfflineExperiences.at(0), 10 * 13.8f + 20 * 13.2f + 70 * 12);
}

TEST_F(OfflineProgressTest, StopsWithoutMaterialsAndAtAFullStack)
{
    player.AddItem(SpruceLog, 50);
    player.AddItem(Gold, 75);
    EXPECT_EQ(ComeBack({TaskType::Carpentry, 0}, 1h).ItemsLostAmounts, (std::vector{7, 70}));
    EXPECT_EQ(player.GetItemAmount(Plank), 7);
    EXPECT_EQ(snapshot.Gold, 75) << "the client takes the losses itself";

    player.AddItem(Ore, 2'000'000'000 - 5);
    ComeBack({TaskType::Mining, 0}, 8h);
    EXPECT_EQ(player.GetItemAmount(Ore), 2'000'000'000);
}

TEST_F(OfflineProgressTest, SubtractsLossesWithoutGainsFromTheSnapshot)
{
    player.AddItem(Stew, 5);
    player.AddItem(Ore, 3);
    player.Gold = 11;
    const auto before = player;
    snapshot = Snapshot(player);
    player.RemoveItem(Stew, 5);
    player.RemoveItem(Gold, 10);
    ReportOfflineProgress(before, player, snapshot);
    EXPECT_EQ(snapshot.Gold, 1);
    EXPECT_EQ(snapshot.InventoryJson, Snapshot(player).InventoryJson);
    EXPECT_EQ(snapshot.SkillingOfflineProgress->ItemsLostAmounts, (std::vector{5, 10}));
}

TEST_F(OfflineProgressTest, RollsEachPlunderingAttempt)
{
    server->Random.Seed(5);
    player.AddItem(Gold, 7);
    const auto &report = ComeBack({TaskType::Plundering, 0}, 4h); // 1,800 attempts with a chance of 56.1 %
    EXPECT_NEAR(report.OfflineExperiences.at(0), 1800 * 0.561 * 26, 1500);
    EXPECT_NEAR(double(player.Gold), 1800 * 0.561 * 0.7 * 39.5, 3000);
    EXPECT_NEAR(player.GetItemAmount(225), 1800 * 0.561 * 0.05, 25);
    EXPECT_EQ(snapshot.Gold, 7) << "the client adds the rest";
}
